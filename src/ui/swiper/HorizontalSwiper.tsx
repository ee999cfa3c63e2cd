import type {Ref} from 'react'
import {FlatList, type FlatListProps, View} from 'react-native'

import type {SliderType} from '#/core/config/groups/archive'
import {getOverScrollMode} from '#/core/device/device-info'
import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

import {swiperItems} from './swiper-items'
import {useCentring} from './use-centring'
import {useCombinedRefs} from './use-combined-refs'

type Props = Omit<FlatListProps<string>, 'data' | 'renderItem'> & {
  data: readonly string[]
  /** With an index outside the list, no tab is active. */
  activeIndex: number
  onSelect: (text: string, index: number) => void
  renderType: SliderType
  /** Centres tabs that don't fill the width. */
  center?: boolean
  hasHorizontalPadding?: boolean
  ref?: Ref<FlatList<string>>
}

/** A tab bar that scrolls horizontally. A new `activeIndex` doesn't scroll the tab bar: use `ref` for that. */
export function HorizontalSwiper({
  data,
  activeIndex,
  onSelect,
  renderType,
  center = false,
  hasHorizontalPadding = false,
  ref,
  ...props
}: Props) {
  const styles = useStyles()
  const list = useCombinedRefs(ref)
  const {width, centreTappedTab, retryScroll} = useCentring(list, activeIndex)
  const Item = swiperItems[renderType]
  const edgePadding = hasHorizontalPadding ? <View style={styles.edge} /> : undefined

  return (
    <FlatList
      key={width}
      testID="HorizontalSwiper"
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      overScrollMode={getOverScrollMode()}
      keyExtractor={(_, index) => String(index)}
      ListHeaderComponent={edgePadding}
      ListFooterComponent={edgePadding}
      ItemSeparatorComponent={() => <View style={styles.gap} />}
      style={styles.strip}
      contentContainerStyle={[styles.content, center && styles.centred]}
      onScrollToIndexFailed={retryScroll}
      extraData={activeIndex}
      {...props}
      ref={list}
      data={data}
      renderItem={({item: text, index}) => (
        <Touchable
          role="tab"
          aria-selected={index === activeIndex}
          testID={`HorizontalSwiperItem-${text}`}
          style={styles.tab}
          onPress={() => {
            centreTappedTab(index)
            onSelect(text, index)
          }}
        >
          <Item text={text} isActive={index === activeIndex} />
        </Touchable>
      )}
    />
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  strip: {flexGrow: 0, backgroundColor: tokens.ColorBackgroundLayer1},
  content: {alignItems: 'center'},
  centred: {flexGrow: 1, justifyContent: 'center'},
  edge: {width: margins.s},
  // The touch area reaches halfway to the neighbouring tabs. This closes the gaps between the tabs and leaves enough space for
  // the focus ring.
  tab: {
    ...innerFocusRing,
    marginHorizontal: -tokens.SizeHorizontalSwiperItemGap / 2,
    paddingHorizontal: tokens.SizeHorizontalSwiperItemGap / 2,
  },
  gap: {width: tokens.SizeHorizontalSwiperItemGap},
}))
