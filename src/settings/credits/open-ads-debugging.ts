import {createSeam} from '#/core/seam'

/** The advertisements' own debugging; the third press on the maker's role in the credits opens it. */
export const openAdsDebugging = createSeam('openAdsDebugging', () => undefined)
