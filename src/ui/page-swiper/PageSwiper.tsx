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
import {useDrawnPages} from './use-drawn-pages'
import {useSettledPage} from './use-settled-page'

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>

/** TalkBack moves the row without a finger, and nothing tells when it has come to rest. */
const AT_REST = 150

/** Pages side by side, one at a time. */
export function PageSwiper(props: PageSwiperProps) {
  const {children, areLight, isLocked, label} = props
  const row = useRef<ScrollView>(null)
  // Nearly always it fills the window: the first page needn't wait to be measured.
  const [width, setWidth] = useState(() => Dimensions.get('window').width)
  /** Android measures a trifle beside what it says of the window. To place the row anew for that would undo the first turn. */
  const measure = ({nativeEvent}: LayoutChangeEvent) => setWidth(PixelRatio.roundToNearestPixel(nativeEvent.layout.width))
  const jump = (index: number) => row.current?.scrollTo({x: index * width, animated: false})
  const {settled, settle} = useSettledPage(props, jump)
  const isDrawn = useDrawnPages(settled, props)
  const [start] = useState({x: settled * width, y: 0})
  const isHeld = useRef(false)
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  // A turned device keeps the page, whatever was read from the row while it still had its old width.
  useLayoutEffect(() => {
    clearTimeout(rest.current)
    row.current?.scrollTo({x: settled * width, animated: false})
  }, [width]) // eslint-disable-line react-hooks/exhaustive-deps
  useEffect(() => () => clearTimeout(rest.current), [])
  const readPage = ({nativeEvent}: ScrollEvent) => Math.round(nativeEvent.contentOffset.x / width)
  const follow = (event: ScrollEvent) => {
    clearTimeout(rest.current)
    if (!isHeld.current) rest.current = setTimeout(settle, AT_REST, readPage(event))
    else if (areLight) settle(readPage(event))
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
