import {useEffect, useEffectEvent, useRef, useState} from 'react'

import {clampIndex, type PageSwiperProps} from './page-swiper.types'

type Props = Pick<PageSwiperProps, 'children' | 'index' | 'onIndexChange'>

/** Tracks the page at which the pager has stopped. `jump` scrolls to a requested page. */
export function useSettledPage({children, index, onIndexChange}: Props, jump: (index: number) => void) {
  const wanted = clampIndex(index, children.length)
  const reported = useRef(wanted)
  const [rest, setRest] = useState({wanted, settled: wanted})
  // A requested page counts as current at once, so that it is rendered without a delay.
  const settled = rest.wanted === wanted ? rest.settled : wanted
  if (rest.wanted !== wanted) setRest({wanted, settled})

  const report = (page: number) => {
    reported.current = page
    onIndexChange(page)
  }
  const settle = (next: number) => {
    const page = clampIndex(next, children.length)
    if (page === reported.current) return
    setRest({wanted, settled: page})
    report(page)
  }
  const follow = useEffectEvent((page: number) => {
    if (page === reported.current) return
    jump(page)
    report(page)
  })
  useEffect(() => follow(wanted), [wanted])
  return {settled, settle}
}
