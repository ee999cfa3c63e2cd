import type {AnalyticsData} from '#/analytics/event-state'
import type {PublicationPageContext} from '#/analytics/publication-context'
import {openEdition} from '#/catalogue/open-edition/open-edition'
import type {PublicationData} from '#/catalogue/open-edition/open-edition.types'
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

let latest: PublicationAnalyticsEnricher | undefined

/** Returns an object that creates the analytics events of an edition. It is reused until another edition is requested. */
export function publicationAnalyticsEnricher(identifier: PublicationIdentifier): PublicationAnalyticsEnricher {
  if (latest?.id !== getPublicationIdentifierKey(identifier)) latest = createEnricher(identifier)
  return latest
}

function createEnricher(identifier: PublicationIdentifier) {
  const readEdition = async (): Promise<Partial<PublicationData>> => (await openEdition(identifier.publicationId).data) ?? {}

  async function describe(
    event: EAnalyticsEvent,
    pages: (PublicationPageContext | undefined)[],
    parameters?: AnalyticsData,
  ): Promise<EnrichedAnalyticsEvent> {
    const {manifest, metadata} = await readEdition()
    const shown = pages.filter(page => page !== undefined)
    return {
      event,
      contextData: {...getPublicationContextData(identifier, manifest, metadata, shown)},
      parameters,
    }
  }

  async function describeContent(contentId?: number, publicationPageId?: number, pageNumber?: unknown) {
    const {manifest, metadata, coordinates} = await readEdition()
    const page = publicationPageId === undefined ? undefined : manifest?.getPageByPublicationPageId(publicationPageId)
    const found = contentId ? (manifest?.getPagesContainingContent(contentId) ?? []) : page ? [page] : []
    const pages = found.length > 1 && pageNumber !== undefined ? found.filter(one => one.pageNumber === pageNumber) : found
    return pages.map(({publicationPageId: pageId, content = []}) => {
      const contents = content.map(one => ({
        contentId: one.contentId,
        percentageInView: one.contentId === contentId ? 100 : 0,
        surfaceAreaPercentage: computeArticleSurface(findArea(coordinates, pageId, one.contentId)),
      }))
      return getPageContextDataForPercentageInView(manifest, metadata, pageId, 100, contents)
    })
  }

  const withRecord = (parameters?: AnalyticsData) => ({publicationMetadata: getRecord(identifier), ...parameters})

  return {
    id: getPublicationIdentifierKey(identifier),

    /** An event for the whole edition. */
    getGeneralPublicationReadingEvent: async (event: EAnalyticsEvent, parameters?: AnalyticsData) => {
      const described = await describe(event, [])
      return {...described, parameters: withRecord(parameters)}
    },

    /** An event for fully visible pages. */
    async getFullPagesInViewEvent(event: EAnalyticsEvent, identifiers: PageIdentifiers, parameters?: AnalyticsData) {
      const {manifest, metadata, coordinates} = await readEdition()
      const ids = pageIdentifiersToPublicationPageIds(identifiers, manifest)
      const pages = ids.map(id => getFullPageInViewContextData(manifest, metadata, coordinates, id, ids.length))
      return describe(event, pages, withRecord(parameters))
    },

    /** An event for a fully visible article or page. */
    async getFullContentInViewEvent(
      event: EAnalyticsEvent,
      contentId?: number,
      parameters?: AnalyticsData,
      publicationPageId?: number,
    ) {
      const pages = await describeContent(contentId, publicationPageId, parameters?.pageNumber)
      return describe(event, pages, withRecord(parameters))
    },

    /** An event for an item of an article, such as an image or an ad. */
    async getFullContentItemInViewEvent(
      event: EAnalyticsEvent,
      contentId: number,
      contentItemId: number,
      parameters?: AnalyticsData,
    ) {
      const described = await describe(event, await describeContent(contentId), withRecord(parameters))
      return {...described, contentItemContextData: {contentItemId}}
    },

    /** An event for the currently visible parts of printed pages. */
    async getViewReplicaPagesPercentageInViewEvent(visible: ReplicaVisiblePage[]) {
      const {manifest, metadata, coordinates} = await readEdition()
      const pages = visible.map(part => {
        const pageId = parseInt(String(part.publicationPageId), 10)
        const contents = (metadata?.getPage(pageId)?.content ?? []).map(({contentId}) => {
          const area = findArea(coordinates, pageId, contentId)
          return {
            contentId,
            percentageInView: area && getPercentInView(part, area) * part.viewContainsPagePercentage,
            surfaceAreaPercentage: computeArticleSurface(area),
          }
        })
        const share = part.viewContainsPagePercentage * 100
        return getPageContextDataForPercentageInView(manifest, metadata, pageId, share, contents)
      })
      return describe(EAnalyticsEvent.CHANGED_PAGE_PERCENTAGE_IN_VIEW, pages, withRecord())
    },

    async getTimeSpentOnPageEvent(publicationPageId: number, timeSpentOnPageMillis: number) {
      const {manifest, metadata, coordinates} = await readEdition()
      const properties = {timeSpentOnPageMillis}
      const page = getFullPageInViewContextData(manifest, metadata, coordinates, publicationPageId, 1, properties)
      return describe(EAnalyticsEvent.TIME_PAGE, [page])
    },
  }
}

function getRecord(identifier: PublicationIdentifier) {
  const state = Store.getState<WithPublicationLists>()
  return state && selectPublication(identifier)(state)
}
