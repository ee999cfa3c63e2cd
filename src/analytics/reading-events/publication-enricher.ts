import type {AnalyticsData} from '#/analytics/event-state'
import type {PublicationPageContext} from '#/analytics/publication-context'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {loadEdition} from '#/catalogue/open-edition/load-edition'
import type {PublicationData} from '#/catalogue/open-edition/load-edition.types'
import {getPublicationIdentifierKey, type PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import {EAnalyticsEvent} from '#/core/events/event-names'
import type {EnrichedAnalyticsEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'

import {computeArticleSurface, findArea, getPercentInView, type VisiblePart} from './article-areas'
import {getFullPageInViewContextData, getPageContextDataForPercentageInView} from './page-context'
import {getPublicationContextData, type PageIdentifiers, pageIdentifiersToPublicationPageIds} from './publication-context-data'

/** A visible page, as reported by the replica reader. */
interface ReplicaVisiblePage extends VisiblePart {
  publicationPageId: string | number
  /** From 0 to 1. */
  viewContainsPagePercentage: number
}

export type PublicationAnalyticsEnricher = ReturnType<typeof createEnricher>

let lastEnricher: PublicationAnalyticsEnricher | undefined

/** Returns an object that creates the analytics events of an edition. It is reused until another edition is requested. */
export function publicationAnalyticsEnricher(identifier: PublicationIdentifier): PublicationAnalyticsEnricher {
  if (lastEnricher?.id !== getPublicationIdentifierKey(identifier)) lastEnricher = createEnricher(identifier)
  return lastEnricher
}

/** Returns all pages that contain the article or, without an article, the page with this id. */
function findPages(manifest?: AManifest, contentId?: number, publicationPageId?: number) {
  if (!manifest) return []
  if (contentId) return manifest.getPagesContainingContent(contentId)
  const page = publicationPageId === undefined ? undefined : manifest.getPageByPublicationPageId(publicationPageId)
  return page ? [page] : []
}

function createEnricher(identifier: PublicationIdentifier) {
  const readEdition = async (): Promise<Partial<PublicationData>> => (await loadEdition(identifier.publicationId).data) ?? {}

  async function createEvent(
    event: EAnalyticsEvent,
    pages: (PublicationPageContext | undefined)[],
    parameters?: AnalyticsData,
  ): Promise<EnrichedAnalyticsEvent> {
    const {manifest, metadata} = await readEdition()
    const visiblePages = pages.filter(page => page !== undefined)
    return {
      event,
      contextData: {...getPublicationContextData(identifier, manifest, metadata, visiblePages)},
      parameters,
    }
  }

  async function describePagesWithContent(contentId?: number, publicationPageId?: number, pageNumber?: unknown) {
    const {manifest, metadata, coordinates} = await readEdition()
    const matchingPages = findPages(manifest, contentId, publicationPageId)
    const isPageSelected = matchingPages.length > 1 && pageNumber !== undefined
    const pages = isPageSelected ? matchingPages.filter(page => page.pageNumber === pageNumber) : matchingPages
    return pages.map(({publicationPageId: pageId, content = []}) => {
      const contents = content.map(item => ({
        contentId: item.contentId,
        percentageInView: item.contentId === contentId ? 100 : 0,
        surfaceAreaPercentage: computeArticleSurface(findArea(coordinates, pageId, item.contentId)),
      }))
      return getPageContextDataForPercentageInView(manifest, metadata, pageId, 100, contents)
    })
  }

  const addPublicationMetadata = (parameters?: AnalyticsData) => ({
    publicationMetadata: getPublicationRecord(identifier),
    ...parameters,
  })

  return {
    id: getPublicationIdentifierKey(identifier),

    /** An event for the whole edition. */
    getGeneralPublicationReadingEvent: async (event: EAnalyticsEvent, parameters?: AnalyticsData) => {
      const enrichedEvent = await createEvent(event, [])
      return {...enrichedEvent, parameters: addPublicationMetadata(parameters)}
    },

    /** An event for fully visible pages. */
    async getFullPagesInViewEvent(event: EAnalyticsEvent, identifiers: PageIdentifiers, parameters?: AnalyticsData) {
      const {manifest, metadata, coordinates} = await readEdition()
      const ids = pageIdentifiersToPublicationPageIds(identifiers, manifest)
      const pages = ids.map(id => getFullPageInViewContextData(manifest, metadata, coordinates, id, ids.length))
      return createEvent(event, pages, addPublicationMetadata(parameters))
    },

    /** An event for a fully visible article or page. */
    async getFullContentInViewEvent(
      event: EAnalyticsEvent,
      contentId?: number,
      parameters?: AnalyticsData,
      publicationPageId?: number,
    ) {
      const pages = await describePagesWithContent(contentId, publicationPageId, parameters?.pageNumber)
      return createEvent(event, pages, addPublicationMetadata(parameters))
    },

    /** An event for an item of an article, such as an image or an ad. */
    async getFullContentItemInViewEvent(
      event: EAnalyticsEvent,
      contentId: number,
      contentItemId: number,
      parameters?: AnalyticsData,
    ) {
      const enrichedEvent = await createEvent(
        event,
        await describePagesWithContent(contentId),
        addPublicationMetadata(parameters),
      )
      return {...enrichedEvent, contentItemContextData: {contentItemId}}
    },

    /** An event for the currently visible parts of printed pages. */
    async getViewReplicaPagesPercentageInViewEvent(visibleParts: ReplicaVisiblePage[]) {
      const {manifest, metadata, coordinates} = await readEdition()
      const pages = visibleParts.map(part => {
        const pageId = parseInt(String(part.publicationPageId), 10)
        const contents = (metadata?.getPage(pageId)?.content ?? []).map(({contentId}) => {
          const area = findArea(coordinates, pageId, contentId)
          return {
            contentId,
            percentageInView: area && getPercentInView(part, area) * part.viewContainsPagePercentage,
            surfaceAreaPercentage: computeArticleSurface(area),
          }
        })
        const percentageInView = part.viewContainsPagePercentage * 100
        return getPageContextDataForPercentageInView(manifest, metadata, pageId, percentageInView, contents)
      })
      return createEvent(EAnalyticsEvent.CHANGED_PAGE_PERCENTAGE_IN_VIEW, pages, addPublicationMetadata())
    },

    async getTimeSpentOnPageEvent(publicationPageId: number, timeSpentOnPageMillis: number) {
      const {manifest, metadata, coordinates} = await readEdition()
      const properties = {timeSpentOnPageMillis}
      const page = getFullPageInViewContextData(manifest, metadata, coordinates, publicationPageId, 1, properties)
      return createEvent(EAnalyticsEvent.TIME_PAGE, [page])
    },
  }
}

function getPublicationRecord(identifier: PublicationIdentifier) {
  const state = Store.getState<WithPublicationLists>()
  return state && selectPublication(identifier)(state)
}
