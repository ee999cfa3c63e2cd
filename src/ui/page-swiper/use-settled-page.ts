import {useEffect, useEffectEvent, useRef, useState} from 'react'

import {clampIndex, type PageSwiperProps} from './page-swiper.types'

type Props = Pick<PageSwiperProps, 'children' | 'index' | 'onIndexChange'>

/** The page at rest; `jump` brings the row to a page that was asked for. */
export function useSettledPage({children, index, onIndexChange}: Props, jump: (index: number) => void) {
  const wanted = clampIndex(index, children.length)
  const reported = useRef(wanted)
  const [rest, setRest] = useState({wanted, settled: wanted})
  // A page that is asked for is drawn at once.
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
