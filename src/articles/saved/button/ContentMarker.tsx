import {useSelector} from 'react-redux'

import {publicationAnalyticsEnricher} from '#/analytics/reading-events/publication-enricher'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {useHasInternet} from '#/ui/use-has-internet'

import {BookmarkHeaderButton} from './BookmarkHeaderButton'
import {MarkerButton} from './MarkerButton'
import {useSmallPopup} from './use-small-popup'

interface Props {
  publicationIdentifier: PublicationIdentifier
  manifest: AManifest
  /** Id of the printed page that contains the article. In digital editions, id of the article's own page. */
  publicationPageId?: number
  contentId?: number
  /** Identifies the article in the backend. Articles without a reference can't be saved. */
  contentReference?: string
  disabled?: boolean
}

/** Contents that consist only of an advertisement's URL can't be saved, nor digital articles without a reference of their own. */
function canBeSaved(manifest: AManifest, contentId: number, contentReference?: string) {
  const isReferenceOnlyContentId = manifest.isNextGen && contentReference === `#${contentId}`
  return !manifest.isURLOnlyContent(contentId) && !isReferenceOnlyContentId
}

/** The bookmark button for the article on screen. */
export function ContentMarker({
  disabled,
  manifest,
  publicationIdentifier,
  publicationPageId,
  contentId,
  contentReference,
}: Props) {
  const isLoggedIn = useSelector(selectLoggedIn)
  const hasInternet = useHasInternet()
  const showMessage = useSmallPopup()
  if (disabled || !contentId || !canBeSaved(manifest, contentId, contentReference)) return <MarkerButton disabled />

  const createMessageHandler = (messageKey: string) => () => {
    const event = EAnalyticsEvent.CLICKED_BOOKMARK_ICON_ARTICLE_VIEWER
    reportEvent(publicationAnalyticsEnricher(publicationIdentifier).getFullContentInViewEvent(event, contentId))
    showMessage(messageKey)
  }
  if (hasInternet === false) return <MarkerButton onPress={createMessageHandler('errors.noInternet.content')} />
  if (!isLoggedIn) return <MarkerButton onPress={createMessageHandler('viewer.popup.contentMarkerNotLoggedIn')} />
  // The button does nothing without a reference. It is part of the edition's metadata and may not be loaded yet.
  if (!contentReference || !publicationPageId) return <MarkerButton />
  return <BookmarkHeaderButton article={{contentReference, contentId, publicationPageId, publicationIdentifier}} />
}
