import {createExtensionPoint} from '#/core/extension-points'

/**
 * Opens the debugging tool for advertisements. The tool is hidden: testers open it by pressing a text on the credits screen three
 * times.
 */
export const openAdsDebugging = createExtensionPoint('openAdsDebugging', () => undefined)
