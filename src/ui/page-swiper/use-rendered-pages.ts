import {useEffect, useState} from 'react'

import type {PageSwiperProps} from './page-swiper.types'

/**
 * Delay in milliseconds before the neighbouring pages are rendered, so that the current page renders first and a quick second
 * swipe isn't slowed down.
 */
const NEIGHBOUR_DELAY = 350

/**
 * Returns which pages to render: the current one, and its neighbours after a delay. With `hasLightPages`, the delay only applies
 * to the first page.
 */
export function useRenderedPages(settled: number, {numberOfPreLoadingPages: neighbours, hasLightPages}: PageSwiperProps) {
  const [centre, setCentre] = useState<number>()
  useEffect(() => {
    const timer = setTimeout(setCentre, NEIGHBOUR_DELAY, settled)
    return () => clearTimeout(timer)
  }, [settled])
  const middle = hasLightPages && centre !== undefined ? settled : centre
  return (index: number) => index === settled || (middle !== undefined && Math.abs(index - middle) <= neighbours)
}
