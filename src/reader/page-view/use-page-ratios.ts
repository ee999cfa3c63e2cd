import {useState} from 'react'

import {USUAL_RATIO} from './page-layout'

type Ratios = {usual?: number; byPage: Record<number, number>}

const isRatio = (value: number) => value > 0 && Number.isFinite(value)
const isSame = (a: number, b: number) => Math.abs(a - b) < 0.003

let expected = USUAL_RATIO

/** Sets the expected aspect ratio for the pages of the next edition. Pages with another ratio have to be drawn twice. */
export function setExpectedRatio(ratio: number) {
  if (isRatio(ratio)) expected = ratio
}

/** The aspect ratios (width / height) of the pages. A page that hasn't been loaded is assumed to be like the first one. */
export const usePageRatios = () => {
  const [initial] = useState(() => expected)
  const [{usual, byPage}, setRatios] = useState<Ratios>({byPage: {}})
  return {
    ratioOf: (publicationPageId: number) => byPage[publicationPageId] ?? usual ?? initial,
    learnRatio: (publicationPageId: number, ratio: number) => {
      if (!isRatio(ratio)) return
      if (usual === undefined) setExpectedRatio(ratio)
      setRatios(known => {
        if (known.usual === undefined) return {...known, usual: isSame(initial, ratio) ? initial : ratio}
        if (isSame(known.byPage[publicationPageId] ?? known.usual, ratio)) return known
        return {...known, byPage: {...known.byPage, [publicationPageId]: ratio}}
      })
    },
  }
}
