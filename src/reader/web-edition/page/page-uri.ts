import {ESuggestedAction} from '#/catalogue/formats/suggested-action'
import {fetchSuggestedActionForContent} from '#/catalogue/formats/suggested-actions'
import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {isHttpOrHttpsProtocol} from '#/core/file-system/app-paths'
import {toFileUri} from '#/core/file-system/paths'

/** Returns how the page's link opens. The publisher defines this "suggested action" in one of the page's contents. */
function fetchSuggestedActionForPage({content}: Pick<WebViewPublicationPage, 'content'>) {
  // Links that request a new window use the browser that is configured for URLs outside of the app.
  const browserForNewWindows = config.linking.webviewUrlConfig?.othersShouldOpenIn ?? null
  for (const contentEntry of content ?? []) {
    const action = fetchSuggestedActionForContent({content: contentEntry, browserForNewWindows})
    if (action) return action
  }
}

/** Returns the URI of the page's file, or the URL of the web page with which the publisher replaces it. */
export function getPageUri(page: WebViewPublicationPage) {
  const action = fetchSuggestedActionForPage(page)
  const isWebPage = action?.suggestedAction === ESuggestedAction.OPEN_ALB && isHttpOrHttpsProtocol(action.url ?? '')
  return isWebPage && action.url ? {uri: action.url, action} : {uri: toFileUri(page.pageSource)}
}

const getOrigin = (url: string) => /^https?:\/\/[^/?#]*/i.exec(url)?.[0]

/** Whether a message comes from the page that was opened, and not from a website that the user reached by a link. */
export function isFromPage(sender: string, openedUri: string, manifest: AManifest) {
  const folder = manifest.isHtmlBundle ? manifest.HTMLBundlePublicationFolderPath : manifest.publicationFolderPath
  // A path that contains `/../` may lead out of the folder.
  const isFromEdition = openedUri.startsWith('file://')
    ? sender.startsWith(`${toFileUri(folder)}/`) && !sender.includes('/../')
    : getOrigin(sender) === getOrigin(openedUri)
  if (!isFromEdition) FileLog.warning('Ignored a message from a page that is not part of the edition')
  return isFromEdition
}
