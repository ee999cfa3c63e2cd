import {useEffect, useEffectEvent, useRef, type RefObject} from 'react'
import {useWindowDimensions, type FlatList} from 'react-native'

import {useReducedMotion} from '#/ui/use-reduced-motion'

const DELAY = 100

/** Centres a tab in the tab bar: at the first render, on a tap, and when the window width changes. */
export function useCentring(list: RefObject<FlatList<string> | null>, activeIndex: number) {
  const {width} = useWindowDimensions()
  const isReduced = useReducedMotion()
  const wasTapped = useRef(false)
  const timers = useRef(new Set<ReturnType<typeof setTimeout>>())

  const later = (action: () => void) => {
    const timer = setTimeout(() => {
      timers.current.delete(timer)
      action()
    }, DELAY)
    timers.current.add(timer)
  }

  const scroll = (wanted: number, isAnimated: boolean) => {
    const index = Math.max(0, wanted)
    const count = list.current?.props.data?.length ?? 0
    const animated = isAnimated && !isReduced
    // Before the tab bar has been measured, `scrollToIndex` would scroll the first tab out of view.
    if (index === 0) list.current?.scrollToOffset({offset: 0, animated})
    else if (index < count) list.current?.scrollToIndex({index, viewPosition: 0.5, animated})
  }
  const centre = (index: number, isAnimated: boolean) => later(() => scroll(index, isAnimated))

  const centreActive = useEffectEvent(() => {
    wasTapped.current = false
    centre(activeIndex, false)
  })
  useEffect(() => centreActive(), [width])

  useEffect(() => {
    const pending = timers.current
    return () => pending.forEach(clearTimeout)
  }, [])

  return {
    width,
    centreTapped: (index: number) => {
      wasTapped.current = true
      centre(index, true)
    },
    /** For `onScrollToIndexFailed`: the tab had not been laid out yet, so this scrolls again a moment later. */
    retry: ({index}: {index: number}) => later(() => centre(index, wasTapped.current)),
  }
}
