import {useEffect, useState} from 'react'

import type {PageSwiperProps} from './page-swiper.types'

/** A swipe that follows at once isn't held up, and the first page has the device for itself. */
const AT_LEISURE = 350

/**
 * Which pages are drawn: the one on screen, and its neighbours once it has been there for a while. From then on those of light
 * pages keep pace with it.
 */
export function useDrawnPages(settled: number, {numberOfPreLoadingPages: neighbours, areLight}: PageSwiperProps) {
  const [centre, setCentre] = useState<number>()
  useEffect(() => {
    const timer = setTimeout(setCentre, AT_LEISURE, settled)
    return () => clearTimeout(timer)
  }, [settled])
  const middle = areLight && centre !== undefined ? settled : centre
  return (index: number) => index === settled || (middle !== undefined && Math.abs(index - middle) <= neighbours)
}
