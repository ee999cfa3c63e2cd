import {browserOpener} from '#/core/navigation/browser-opener'
import type {PageViewProps} from '#/platform/web-view/web-view.types'

import {folviaInjectedScript} from './page-script'

/** Web view settings for the overview of all leaflets and for single leaflets. */
export const leafletPageSettings: Partial<PageViewProps> = {
  injectedJavaScriptBeforeContentLoaded: folviaInjectedScript,
  sharedCookiesEnabled: true,
  thirdPartyCookiesEnabled: true,
  mediaPlaybackRequiresUserAction: false,
  onOpenWindow: ({targetUrl}) => void browserOpener.openBrowser(targetUrl),
}
