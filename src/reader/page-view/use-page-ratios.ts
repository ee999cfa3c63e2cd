import {useState} from 'react'

import {USUAL_RATIO} from './page-layout'

type Ratios = {usual?: number; byPage: Record<number, number>}

const isRatio = (value: number) => value > 0 && Number.isFinite(value)
const isSame = (a: number, b: number) => Math.abs(a - b) < 0.003

let expected = USUAL_RATIO

/** The next edition is laid out for pages of this shape: those that turn out to be others are drawn a second time. */
export function expectRatio(ratio: number) {
  if (isRatio(ratio)) expected = ratio
}

/** Widths to heights of the pages; one not seen yet is taken for a page like the first. */
export const usePageRatios = () => {
  const [initial] = useState(() => expected)
  const [{usual, byPage}, setRatios] = useState<Ratios>({byPage: {}})
  return {
    ratioOf: (publicationPageId: number) => byPage[publicationPageId] ?? usual ?? initial,
    learnRatio: (publicationPageId: number, ratio: number) => {
      if (!isRatio(ratio)) return
      if (usual === undefined) expectRatio(ratio)
      setRatios(known => {
        if (known.usual === undefined) return {...known, usual: isSame(initial, ratio) ? initial : ratio}
        if (isSame(known.byPage[publicationPageId] ?? known.usual, ratio)) return known
        return {...known, byPage: {...known.byPage, [publicationPageId]: ratio}}
      })
    },
  }
}
