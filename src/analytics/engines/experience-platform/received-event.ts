import type {AnalyticsEventState, AnalyticsData} from '#/analytics/event-state'
import type {PublicationAnalyticsContext} from '#/analytics/publication-context'
import {getPublicationManifest} from '#/catalogue/stored-manifests'
import type {EAnalyticsEvent} from '#/core/events/event-names'

/** An analytics event with the data that an engine receives. */
export interface ReceivedEvent {
  event: EAnalyticsEvent
  state: AnalyticsEventState
  parameters: AnalyticsData
}

export const toText = (value: unknown) => (value === undefined || value === null ? '' : String(value))

const getPublicationContext = ({eventData}: AnalyticsEventState) => eventData as PublicationAnalyticsContext | undefined

export const getPublication = (state: AnalyticsEventState) => getPublicationContext(state)?.bundle?.publication

/** Returns the visible page, or undefined if two pages are visible side by side. */
export function getCurrentPage(state: AnalyticsEventState) {
  const pages = getPublication(state)?.pages
  return pages?.length === 1 ? pages[0] : undefined
}

/** Returns the visible page with the data from the edition's manifest. */
export async function getManifestPage(state: AnalyticsEventState) {
  const publicationId = getPublicationContext(state)?.publicationIdentifier?.publicationId
  const pageId = getCurrentPage(state)?.pageId
  if (!publicationId || !pageId) return undefined
  return (await getPublicationManifest(publicationId))?.getPageByPublicationPageId(pageId)
}
