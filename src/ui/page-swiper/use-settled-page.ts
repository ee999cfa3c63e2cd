import {useEffect, useEffectEvent, useRef, useState} from 'react'

import {clampIndex, type PageSwiperProps} from './page-swiper.types'

type Props = Pick<PageSwiperProps, 'children' | 'index' | 'onIndexChange'>

/** Tracks the page at which the pager has stopped. `jumpTo` scrolls to a requested page. */
export function useSettledPage({children, index, onIndexChange}: Props, jumpTo: (index: number) => void) {
  const requestedIndex = clampIndex(index, children.length)
  // The last page that was reported to the parent component. If the parent then requests this page, there is nothing to do.
  const reportedIndex = useRef(requestedIndex)
  const [lastSettled, setLastSettled] = useState({requestedIndex, settledIndex: requestedIndex})
  const isNewRequest = lastSettled.requestedIndex !== requestedIndex
  // A requested page counts as current at once, so that it is rendered without a delay.
  const settledIndex = isNewRequest ? requestedIndex : lastSettled.settledIndex
  if (isNewRequest) setLastSettled({requestedIndex, settledIndex})

  const report = (pageIndex: number) => {
    reportedIndex.current = pageIndex
    onIndexChange(pageIndex)
  }
  const settleAt = (newIndex: number) => {
    const pageIndex = clampIndex(newIndex, children.length)
    if (pageIndex === reportedIndex.current) return
    setLastSettled({requestedIndex, settledIndex: pageIndex})
    report(pageIndex)
  }
  const jumpToRequested = useEffectEvent((pageIndex: number) => {
    if (pageIndex === reportedIndex.current) return
    jumpTo(pageIndex)
    // The parent handles all page changes in `onIndexChange`, including those that it has requested.
    report(pageIndex)
  })
  useEffect(() => jumpToRequested(requestedIndex), [requestedIndex])
  return {settledIndex, settleAt}
}
