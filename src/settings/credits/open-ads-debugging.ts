import {createExtensionPoint} from '#/core/extension-points'

/**
 * Opens the debugging tool for advertisements. This is a hidden action in the credits: three quick presses on the role of the
 * app's maker.
 */
export const openAdsDebugging = createExtensionPoint('openAdsDebugging', () => undefined)
