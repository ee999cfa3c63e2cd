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
  firstShown: number
  /** Width of a card including its margin. */
  slot: number
  cardWidth: number
  height: number
  renderCard: (page: ManifestPage, index: number) => ReactElement
  onCardsInView: (indices: number[]) => void
  /** Called when the width of the row has changed. */
  onResize: () => void
  ref: Ref<FlashListRef<ManifestPage>>
}

/** The pages of an edition as a horizontal list of cards. */
export function CardRow({pages, firstShown, slot, cardWidth, height, renderCard, onCardsInView, onResize, ref}: Props) {
  const {margins} = useTheme()
  const window = useWindowDimensions()
  const knownWidth = useRef<number>(undefined)
  const [first, setFirst] = useState(firstShown)
  /**
   * Index at which the list starts when it is mounted. After a rotation, `slot` changes, and a new list is mounted that starts at
   * the first visible card.
   */
  const [start, setStart] = useState({slot, first})
  if (start.slot !== slot) setStart({slot, first})

  const report = (offset: number, width: number) => {
    const inView = findCardsInView(offset, width, {slot, cardWidth, margin: margins.m}, pages.length)
    if (inView[0] !== undefined) setFirst(inView[0])
    onCardsInView(inView)
  }
  const measure = ({nativeEvent: {layout}}: LayoutChangeEvent) => {
    if (knownWidth.current !== undefined && knownWidth.current !== layout.width) onResize()
    knownWidth.current = layout.width
    const end = Math.max(0, slot * pages.length + margins.m - layout.width)
    report(Math.min(slot * first, end), layout.width)
  }
  const follow = ({nativeEvent: {contentOffset, layoutMeasurement}}: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Until the first layout, the row is still scrolling to its start position, so nothing is reported.
    if (knownWidth.current !== undefined) report(contentOffset.x, layoutMeasurement.width)
  }

  return (
    <View style={{height}} onLayout={measure}>
      <ScrollButtonRow>
        <FlashList
          key={slot}
          ref={ref}
          horizontal
          data={pages}
          initialScrollIndex={start.first}
          drawDistance={2 * window.height}
          keyExtractor={page => String(page.publicationPageId)}
          getItemType={page => page.card?.cardType ?? ''}
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={32}
          onScroll={follow}
          contentContainerStyle={{paddingRight: margins.m}}
          renderItem={({item, index}) => (
            <View style={{width: slot, height, paddingLeft: margins.m}}>{renderCard(item, index)}</View>
          )}
        />
      </ScrollButtonRow>
    </View>
  )
}
