import {useState} from 'react'

import {USUAL_RATIO} from './page-layout'

type Ratios = {usual?: number; byPage: Record<number, number>}

const isSame = (a: number, b: number) => Math.abs(a - b) < 0.003

/** Widths to heights of the pages; one not seen yet is taken for a page like the first. */
export const usePageRatios = () => {
  const [{usual = USUAL_RATIO, byPage}, setRatios] = useState<Ratios>({byPage: {}})
  return {
    ratioOf: (publicationPageId: number) => byPage[publicationPageId] ?? usual,
    learnRatio: (publicationPageId: number, ratio: number) =>
      setRatios(known => {
        if (!(ratio > 0) || !Number.isFinite(ratio)) return known
        if (known.usual === undefined) return {...known, usual: ratio}
        if (isSame(known.byPage[publicationPageId] ?? known.usual, ratio)) return known
        return {...known, byPage: {...known.byPage, [publicationPageId]: ratio}}
      }),
  }
}
