import {createSeam} from '#/core/seam'

/** The debugging tool for ads. It opens after three presses on the role of the app's maker in the credits. */
export const openAdsDebugging = createSeam('openAdsDebugging', () => undefined)
