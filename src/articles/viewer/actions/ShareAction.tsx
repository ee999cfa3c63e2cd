/*
 * Offers the article's URL to the sharing dialog of the device. `useSharedArticle` determines
 * title and URL on each render, from the user's profile and the metadata of the edition, and the
 * button is disabled if no usable URL results. A press reports the click, opens the dialog and
 * then records whether the user completed or dismissed it. Errors on the way end up in the log.
 */
import {useSelector} from 'react-redux'

import {openNativeSharingDialog} from '#/articles/sharing/share-address'
import {createSharingUrl, getContentSharingTitle} from '#/articles/sharing/share-link'
import {createSharingMessage} from '#/articles/sharing/sharing-message'
import {ESharingOrigin} from '#/articles/sharing/sharing-origins'
import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {selectShareUrl} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import type {ShareUrlSource} from '#/core/config/groups/reader'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {FileLog} from '#/core/file-log/file-log'
import {t} from '#/i18n/translate'
import {reportArticleEvent} from '#/reader/edition/reading-report'
import {usePublicationData} from '#/reader/edition/use-publication-data'
import {ShareIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

/** User profiles contain this text instead of a URL template if sharing is switched off. */
const DISABLED_URL = 'disabled'

/** Shares the URL of the article. Disabled if the article has no URL. */
export function ShareAction({publicationIdentifier: id, manifest, page, contentId, disabled}: ArticleActionProps) {
  const tokens = useTokens()
  const {url, title} = useSharedArticle({publicationIdentifier: id, manifest, page, contentId})
  // The marker is compared with the finished URL, not with the template, so this relies on
  // `createSharingUrl` returning a text without placeholders unchanged.
  const hasUrl = url !== '' && url !== DISABLED_URL
  const {pageNumber, pageCategory, publicationPageId} = page

  const share = async () => {
    // The report expects a page with a list of contents. It gets the shared article alone, or an
    // empty list if the article has no content id.
    const sharedPage = {content: contentId === undefined ? [] : [{contentId}], publicationPageId}
    const report = (event: EAnalyticsEvent) => reportArticleEvent(id, event, sharedPage, {origin: ESharingOrigin.REPLICA})
    report(EAnalyticsEvent.CLICKED_SOCIAL_SHARING)
    const {subject, message} = createSharingMessage({
      type: 'article',
      manifest,
      articleTitle: title,
      articleCategory: pageCategory,
    })
    // The click is already reported at this point, so dismissed dialogs count as clicks but not as
    // completed. A rejection skips both outcomes below and reaches `logFailure`.
    const {success} = await openNativeSharingDialog(url, subject, message)
    if (success) return report(EAnalyticsEvent.SOCIAL_SHARING_COMPLETED)
    const {publicationId, contentPackageId} = id
    FileLog.log('Sharing dismissed', {publicationId, contentPackageId, pageNumber, origin: ESharingOrigin.REPLICA})
  }
  // The empty texts belong to the fixed format of this log entry.
  const logFailure = (error: unknown) =>
    FileLog.error('Error while sharing', {url, title: '', message: '', origin: ESharingOrigin.REPLICA}, error)
  return (
    <HeaderButton
      testID="ArticleViewer-Share"
      icon={<ShareIcon color={tokens.ColorArticleViewerFooterIconFill} />}
      aria-label={t('viewer.nav.buttons.albShare.aLabel')}
      disabled={disabled || !hasUrl}
      onPress={() => void share().catch(logFailure)}
    />
  )
}

function useSharedArticle({
  publicationIdentifier: id,
  manifest,
  page,
  contentId,
}: Pick<ArticleActionProps, 'publicationIdentifier' | 'manifest' | 'page' | 'contentId'>) {
  const urlTemplate = useSelector(selectShareUrl)
  // Can be undefined. The lookup in the metadata then finds nothing, and a URL can come from the
  // profile alone.
  const metadata = usePublicationData(id)?.metadata
  const {pageNumber, publicationPageId, publicationPDFPageId: printedPageId} = page
  const title = contentId === undefined ? '' : getContentSharingTitle(manifest, metadata, pageNumber, contentId)
  const values = {cpId: id.contentPackageId, pubId: id.publicationId, pageNumber, contentId, title, publicationPageId}
  // An article of a printed edition has its content id as `publicationPageId`. The metadata lists it under its printed page.
  const contents = metadata?.getPage(printedPageId ?? publicationPageId)?.content
  // Both candidates are worked out before the configuration chooses between them. The type
  // requires an entry for each `ShareUrlSource`, so a new source can't be forgotten here.
  const urls: Record<ShareUrlSource, string | undefined> = {
    profileShareUrl: urlTemplate && createSharingUrl(urlTemplate, values),
    contentMetadata: contents?.find(content => content.contentId === contentId)?.metadata.shareUrl,
  }
  const sources = config.reader.shareUrlSources[manifest.isReplica ? 'print' : 'digital']
  // The order in the configuration is the priority, and empty or undefined URLs are passed over.
  // If the profile comes first and yields nothing, the URL from the metadata is used. The marker
  // for switched-off sharing is a non-empty text, so it ends the search and the button is
  // disabled.
  return {title, url: sources.map(source => urls[source]).find(Boolean) ?? ''}
}
