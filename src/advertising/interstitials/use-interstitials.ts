import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {createSeam} from '#/core/seam'

import type {Interstitial} from './interstitial.types'

const nothingBetweenPages: Interstitial[] = []

/** What stands between the pages and articles of an edition; the same list while nothing changes. */
export const useInterstitials = createSeam('useInterstitials', (_id: PublicationIdentifier) => nothingBetweenPages)
