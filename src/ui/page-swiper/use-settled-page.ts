import {useEffect, useEffectEvent, useState} from 'react'

import {clampIndex, type PageSwiperProps} from './page-swiper.types'

type Props = Pick<PageSwiperProps, 'children' | 'index' | 'onIndexChange'>

/** The page at rest; `jump` brings the row to a page that was asked for. */
export function useSettledPage({children, index, onIndexChange}: Props, jump: (index: number) => void) {
  const wanted = clampIndex(index, children.length)
  const [settled, setSettled] = useState(wanted)
  const settle = (next: number) => {
    const page = clampIndex(next, children.length)
    if (page === settled) return
    setSettled(page)
    onIndexChange(page)
  }
  const follow = useEffectEvent((next: number) => {
    if (next === settled) return
    jump(next)
    settle(next)
  })
  useEffect(() => follow(wanted), [wanted])
  return {settled, settle}
}
