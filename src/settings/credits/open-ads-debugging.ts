import {createExtensionPoint} from '#/core/extension-points'

/** The debugging tool for ads. It opens after three presses on the role of the app's maker in the credits. */
export const openAdsDebugging = createExtensionPoint('openAdsDebugging', () => undefined)
