import {useState} from 'react'

import {USUAL_RATIO} from './page-layout'

type Ratios = {usual?: number; byPage: Record<number, number>}

const isRatio = (value: number) => value > 0 && Number.isFinite(value)
const isSame = (a: number, b: number) => Math.abs(a - b) < 0.003

let expected = USUAL_RATIO

/** Sets the aspect ratio that the next edition's pages will probably have. Pages with another ratio have to be drawn twice. */
export function setExpectedRatio(ratio: number) {
  if (isRatio(ratio)) expected = ratio
}

/** The aspect ratios (width / height) of the pages. Until a page is loaded, the ratio of the first loaded page is used. */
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
