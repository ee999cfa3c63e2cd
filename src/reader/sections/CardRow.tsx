import {FlashList, type FlashListRef} from '@shopify/flash-list'
import {type ReactElement, type Ref, useRef, useState} from 'react'
import {type LayoutChangeEvent, type NativeScrollEvent, type NativeSyntheticEvent, useWindowDimensions, View} from 'react-native'

import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import '#/ui/list/patch-flash-list'
import {ScrollButtonRow} from '#/ui/list/ScrollButtonRow'
import {useTheme} from '#/ui/theme/theme-context'

import {findCardsInView} from './cards-in-view'

interface Props {
  pages: ManifestPage[]
  initialIndex: number
  /** Width of a card including its margin. */
  slotWidth: number
  cardWidth: number
  height: number
  renderCard: (page: ManifestPage, index: number) => ReactElement
  onCardsInView: (indices: number[]) => void
  /** Called when the width of the row has changed. */
  onResize: () => void
  ref: Ref<FlashListRef<ManifestPage>>
}

/** The pages of an edition as a horizontal list of cards. */
export function CardRow({pages, initialIndex, slotWidth, cardWidth, height, renderCard, onCardsInView, onResize, ref}: Props) {
  const {margins} = useTheme()
  const window = useWindowDimensions()
  const measuredWidth = useRef<number>(undefined)
  const [firstVisible, setFirstVisible] = useState(initialIndex)
  /**
   * Index at which the list starts when it is mounted. After a rotation, `slotWidth` changes, and a new list is mounted that
   * starts at the first visible card.
   */
  const [start, setStart] = useState({slotWidth, firstVisible})
  if (start.slotWidth !== slotWidth) setStart({slotWidth, firstVisible})

  const reportCardsInView = (offset: number, width: number) => {
    const inView = findCardsInView(offset, width, {slotWidth, cardWidth, margin: margins.m}, pages.length)
    if (inView[0] !== undefined) setFirstVisible(inView[0])
    onCardsInView(inView)
  }
  const handleLayout = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    if (measuredWidth.current !== undefined && measuredWidth.current !== layout.width) onResize()
    measuredWidth.current = layout.width
    const maxOffset = Math.max(0, slotWidth * pages.length + margins.m - layout.width)
    reportCardsInView(Math.min(slotWidth * firstVisible, maxOffset), layout.width)
  }
  const handleScroll = ({nativeEvent: {contentOffset, layoutMeasurement}}: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Until the first layout, the row is still scrolling to its start position, so nothing is reported.
    if (measuredWidth.current !== undefined) reportCardsInView(contentOffset.x, layoutMeasurement.width)
  }

  return (
    <View style={{height}} onLayout={handleLayout}>
      <ScrollButtonRow>
        <FlashList
          key={slotWidth}
          ref={ref}
          horizontal
          data={pages}
          initialScrollIndex={start.firstVisible}
          drawDistance={2 * window.height}
          keyExtractor={page => String(page.publicationPageId)}
          getItemType={page => page.card?.cardType ?? ''}
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={32}
          onScroll={handleScroll}
          contentContainerStyle={{paddingRight: margins.m}}
          renderItem={({item, index}) => (
            <View style={{width: slotWidth, height, paddingLeft: margins.m}}>{renderCard(item, index)}</View>
          )}
        />
      </ScrollButtonRow>
    </View>
  )
}
