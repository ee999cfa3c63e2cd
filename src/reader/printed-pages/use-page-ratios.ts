import {useState} from 'react'

import {DEFAULT_RATIO} from './page-layout'

type Ratios = {firstLoadedRatio?: number; ratiosByPage: Record<number, number>}

const isRatio = (value: number) => value > 0 && Number.isFinite(value)
const isSameRatio = (a: number, b: number) => Math.abs(a - b) < 0.003

let expectedRatio = DEFAULT_RATIO

/** Sets the aspect ratio that the next edition's pages will probably have. Pages with another ratio have to be drawn twice. */
export function setExpectedRatio(ratio: number) {
  if (isRatio(ratio)) expectedRatio = ratio
}

/** Ignores small differences, because a page with a new ratio has to be drawn again. */
function addRatio(ratios: Ratios, publicationPageId: number, ratio: number, estimatedRatio: number): Ratios {
  const {firstLoadedRatio, ratiosByPage} = ratios
  if (firstLoadedRatio === undefined)
    return {...ratios, firstLoadedRatio: isSameRatio(estimatedRatio, ratio) ? estimatedRatio : ratio}
  if (isSameRatio(ratiosByPage[publicationPageId] ?? firstLoadedRatio, ratio)) return ratios
  return {...ratios, ratiosByPage: {...ratiosByPage, [publicationPageId]: ratio}}
}

/** The aspect ratios (width / height) of the pages. Until a page is loaded, the ratio of the first loaded page is used. */
export const usePageRatios = () => {
  const [estimatedRatio] = useState(() => expectedRatio)
  const [{firstLoadedRatio, ratiosByPage}, setRatios] = useState<Ratios>({ratiosByPage: {}})
  return {
    getRatio: (publicationPageId: number) => ratiosByPage[publicationPageId] ?? firstLoadedRatio ?? estimatedRatio,
    saveRatio: (publicationPageId: number, ratio: number) => {
      if (!isRatio(ratio)) return
      if (firstLoadedRatio === undefined) setExpectedRatio(ratio)
      // Pages have been drawn with `estimatedRatio` so far. If the real ratio is almost the same, `addRatio` keeps the estimate,
      // so that they aren't drawn again.
      setRatios(ratios => addRatio(ratios, publicationPageId, ratio, estimatedRatio))
    },
  }
}
