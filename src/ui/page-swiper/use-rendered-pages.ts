import {useEffect, useState} from 'react'

import type {PageSwiperProps} from './page-swiper.types'

/**
 * Delay in milliseconds before the neighbouring pages are rendered, so that the current page renders first and a quick second
 * swipe isn't slowed down.
 */
const NEIGHBOUR_DELAY_MILLIS = 350

/**
 * Returns which pages to render: the current one, and its neighbours after a delay. With `arePagesQuickToRender`, the delay only
 * applies to the first page.
 */
export function useRenderedPages(
  settledIndex: number,
  {numberOfPreLoadingPages: neighbourCount, arePagesQuickToRender}: PageSwiperProps,
) {
  const [delayedIndex, setDelayedIndex] = useState<number>()
  useEffect(() => {
    const timer = setTimeout(setDelayedIndex, NEIGHBOUR_DELAY_MILLIS, settledIndex)
    return () => clearTimeout(timer)
  }, [settledIndex])
  // During the delay, `delayedIndex` is still the previous page, so its neighbours stay rendered.
  const isFirstDelayOver = delayedIndex !== undefined
  const centreIndex = arePagesQuickToRender && isFirstDelayOver ? settledIndex : delayedIndex
  return (index: number) => {
    const isNeighbour = centreIndex !== undefined && Math.abs(index - centreIndex) <= neighbourCount
    return index === settledIndex || isNeighbour
  }
}
