import {useEffect, useEffectEvent, useRef, type RefObject} from 'react'
import {useWindowDimensions, type FlatList} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

const DELAY_MILLIS = 100

/** Centres a tab in the tab bar: at the first render, on a tap, and when the window width changes. */
export function useCentring(list: RefObject<FlatList<string> | null>, activeIndex: number) {
  const {width} = useWindowDimensions()
  const isMotionReduced = useReducedMotion()
  const wasTapped = useRef(false)
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>())

  const runAfterDelay = (action: () => void) => {
    const timer = setTimeout(() => {
      timers.current.delete(timer)
      action()
    }, DELAY_MILLIS)
    timers.current.add(timer)
  }

  const scrollToTab = (wantedIndex: number, {isAnimated}: {isAnimated: boolean}) => {
    const index = Math.max(0, wantedIndex)
    const count = list.current?.props.data?.length ?? 0
    const animated = isAnimated && !isMotionReduced
    // Before the tab bar has been measured, `scrollToIndex` would scroll the first tab out of view.
    if (index === 0) list.current?.scrollToOffset({offset: 0, animated})
    else if (index < count) list.current?.scrollToIndex({index, viewPosition: 0.5, animated})
  }
  const centreAfterDelay = (index: number, options: {isAnimated: boolean}) => runAfterDelay(() => scrollToTab(index, options))

  const centreActiveTab = useEffectEvent(() => {
    wasTapped.current = false
    centreAfterDelay(activeIndex, {isAnimated: false})
  })
  useEffect(() => centreActiveTab(), [width])

  useEffect(() => {
    const pendingTimers = timers.current
    return () => pendingTimers.forEach(clearTimeout)
  }, [])

  return {
    width,
    centreTappedTab: (index: number) => {
      wasTapped.current = true
      centreAfterDelay(index, {isAnimated: true})
    },
    /** For `onScrollToIndexFailed`: the tab had not been laid out yet, so this scrolls again a moment later. */
    retryScroll: ({index}: {index: number}) => runAfterDelay(() => centreAfterDelay(index, {isAnimated: wasTapped.current})),
  }
}
