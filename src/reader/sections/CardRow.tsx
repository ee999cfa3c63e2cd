import {type ReactElement, type Ref, useRef} from 'react'
import {FlatList, type LayoutChangeEvent, type NativeScrollEvent, type NativeSyntheticEvent, View} from 'react-native'

import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import {useTheme} from '#/ui/theme/theme-context'

import {findCardsInView} from './cards-in-view'

interface Props {
  pages: ManifestPage[]
  firstShown: number
  /** What each card takes of the row. */
  slot: number
  cardWidth: number
  height: number
  renderCard: (page: ManifestPage, index: number) => ReactElement
  onCardsInView: (indices: number[]) => void
  onScrollEnd: () => void
  ref: Ref<FlatList<ManifestPage>>
}

/** Browsers don't tell when a movement ends. */
const LIES_STILL = 150

/** The pages of an edition side by side. */
export function CardRow({pages, firstShown, slot, cardWidth, height, renderCard, onCardsInView, onScrollEnd, ref}: Props) {
  const {margins} = useTheme()
  const end = useRef<ReturnType<typeof setTimeout>>(undefined)
  const report = (offset: number, width: number) =>
    onCardsInView(findCardsInView(offset, width, {slot, cardWidth, margin: margins.m}, pages.length))
  const begin = ({nativeEvent}: LayoutChangeEvent) => report(slot * firstShown, nativeEvent.layout.width)
  const follow = ({nativeEvent: {contentOffset, layoutMeasurement}}: NativeSyntheticEvent<NativeScrollEvent>) => {
    clearTimeout(end.current)
    end.current = setTimeout(onScrollEnd, LIES_STILL)
    report(contentOffset.x, layoutMeasurement.width)
  }
  return (
    <FlatList
      key={slot}
      ref={ref}
      horizontal
      data={pages}
      initialScrollIndex={firstShown}
      initialNumToRender={8}
      keyExtractor={page => String(page.publicationPageId)}
      getItemLayout={(_, index) => ({length: slot, offset: slot * index, index})}
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={32}
      onLayout={begin}
      onScroll={follow}
      style={{flexGrow: 0, height}}
      contentContainerStyle={{paddingHorizontal: margins.m}}
      renderItem={({item, index}) => <View style={{width: slot, height}}>{renderCard(item, index)}</View>}
    />
  )
}
