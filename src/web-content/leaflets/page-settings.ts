import type {PageViewProps} from '#/platform/page-view/page-view.types'

import {folviaInjectedScript} from './page-script'

/** For the widget as well as for its documents. */
export const leafletPageSettings: Partial<PageViewProps> = {
  injectedJavaScriptBeforeContentLoaded: folviaInjectedScript,
  sharedCookiesEnabled: true,
  thirdPartyCookiesEnabled: true,
  mediaPlaybackRequiresUserAction: false,
}
