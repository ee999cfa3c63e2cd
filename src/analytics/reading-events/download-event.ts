import type {PublicationAnalyticsContext} from '#/analytics/publication-context'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectContentPackagePublicationDate, selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'
import type {EAnalyticsEvent} from '#/core/events/event-names'
import type {EnrichedAnalyticsEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'

/** Adds the catalogue's data about the edition to a download event. */
export async function enrichDownloadEvent(id: PublicationIdentifier, event: EAnalyticsEvent): Promise<EnrichedAnalyticsEvent> {
  // Undefined until the store has been created.
  const state = Store.getState<WithPublicationLists>()
  const bundleDateTime = state && selectContentPackagePublicationDate(id)(state)
  const contextData = {
    publicationIdentifier: id,
    bundle: {bundleReference: id.contentPackageId, bundleDateTime, properties: {}},
  } satisfies PublicationAnalyticsContext
  const publicationMetadata = state && selectPublication(id)(state)
  return {event, contextData, parameters: {publicationMetadata}}
}
