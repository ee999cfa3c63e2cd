import {ESuggestedAction} from '#/catalogue/formats/suggested-action'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {browserOpener} from '#/core/navigation/browser-opener'
import {filterDeeplinkUrl as openInAppOrBrowser} from '#/core/navigation/deep-links'
import {selectNow} from '#/downloads/state/select-now'

interface Link {
  url: string
  suggestedAction: string
}

/** Opens the link of an article according to `suggestedAction`. Returns false if the article itself should be opened instead. */
export function followLink({url, suggestedAction}: Link, id: PublicationIdentifier, publicationPageId: number): boolean {
  const report = () =>
    reportEvent(EAnalyticsEvent.VIEWED_SUGGESTED_ACTION_ARTICLE_VIEWER, {
      source: 'OPEN',
      publicationPageId,
      suggestedAction,
      url,
      publicationMetadata: selectNow(selectPublication(id)),
    })
  switch (suggestedAction) {
    case ESuggestedAction.OPEN_EXTERNAL_BROWSER:
      report()
      void browserOpener.openNativeBrowser(url)
      return true
    case ESuggestedAction.OPEN_INAPP_BROWSER:
      report()
      void browserOpener.openBrowser(url)
      return true
    case ESuggestedAction.OPEN_LINK_HANDLING:
      openInAppOrBrowser({url})
      return true
    default:
      return false
  }
}
