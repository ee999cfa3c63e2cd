import {useEffect, useLayoutEffect, useRef, useState} from 'react'
import {
  Dimensions,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  PixelRatio,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native'

import {SilenceContext} from '#/ui/text/Announcement'

import type {PageSwiperProps} from './page-swiper.types'
import {useRenderedPages} from './use-rendered-pages'
import {useSettledPage} from './use-settled-page'

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/**
 * TalkBack scrolls the pager without a touch, and no event reports the end of the scroll. The pager counts as stopped after this
 * many milliseconds without a scroll event.
 */
const AT_REST = 150

/** A horizontal pager that shows one page at a time. */
export function PageSwiper(props: PageSwiperProps) {
  const {children, hasLightPages, isLocked, label} = props
  const row = useRef<ScrollView>(null)
  // The pager usually fills the window, so the first page needn't wait for the layout.
  const [width, setWidth] = useState(() => Dimensions.get('window').width)
  /**
   * On Android the measured width differs slightly from the window's. Without rounding, the row would be repositioned, which
   * would undo the first page turn.
   */
  const measure = ({nativeEvent}: LayoutChangeEvent) => setWidth(PixelRatio.roundToNearestPixel(nativeEvent.layout.width))
  const jump = (index: number) => row.current?.scrollTo({x: index * width, animated: false})
  const {settled, settle} = useSettledPage(props, jump)
  const isDrawn = useRenderedPages(settled, props)
  const [start] = useState({x: settled * width, y: 0})
  const isHeld = useRef(false)
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Keeps the page when the device is rotated. Scroll positions that were reported with the old width are ignored.
  useLayoutEffect(() => {
    clearTimeout(rest.current)
    row.current?.scrollTo({x: settled * width, animated: false})
  }, [width]) // eslint-disable-line react-hooks/exhaustive-deps
  useEffect(() => () => clearTimeout(rest.current), [])
  const readPage = ({nativeEvent}: ScrollEvent) => Math.round(nativeEvent.contentOffset.x / width)
  const follow = (event: ScrollEvent) => {
    clearTimeout(rest.current)
    if (!isHeld.current) rest.current = setTimeout(settle, AT_REST, readPage(event))
    else if (hasLightPages) settle(readPage(event))
  }
  const comeToRest = (event: ScrollEvent) => {
    isHeld.current = false
    settle(readPage(event))
  }

  return (
    <View style={styles.frame} onLayout={measure}>
      <ScrollView
        ref={row}
        horizontal
        pagingEnabled
        scrollEnabled={!isLocked}
        disableIntervalMomentum
        showsHorizontalScrollIndicator={false}
        overScrollMode="never"
        accessibilityLabel={label}
        contentOffset={start}
        contentContainerStyle={{width: children.length * width}}
        onScroll={follow}
        onScrollBeginDrag={() => void (isHeld.current = true)}
        onMomentumScrollEnd={comeToRest}
      >
        {children.map((page, index) =>
          !isDrawn(index) ? null : (
            <View
              key={page.key}
              style={[styles.page, {width, left: index * width}]}
              aria-hidden={index !== settled}
              importantForAccessibility={index === settled ? 'auto' : 'no-hide-descendants'}
            >
              <SilenceContext value={index !== settled}>{page}</SilenceContext>
            </View>
          ),
        )}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({frame: {flex: 1}, page: {position: 'absolute', top: 0, bottom: 0}})
