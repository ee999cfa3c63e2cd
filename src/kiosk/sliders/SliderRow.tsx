import type {ReactElement} from 'react'
import {FlatList, type FlatListProps, Platform, View, type ViewProps, type ViewStyle} from 'react-native'

import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import {getOverScrollMode} from '#/core/device/device-info'
import {isLandscapeDevice} from '#/core/device/window-info'
import {publicationCardSwiperEdgePadding, publicationCardSwiperSeparatorWidth} from '#/kiosk/cards/card-sizing'
import {ScrollButtonRow} from '#/ui/list/ScrollButtonRow'
import {useTokens} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

import {getItemKey, SEE_ALL, type SliderItem} from './slider-item'

/** Lets card shadows extend beyond the row. On the web, a list with visible overflow wouldn't scroll. */
const notClipped = Platform.select<ViewStyle>({native: {overflow: 'visible'}})

interface Props extends Pick<FlatListProps<SliderItem>, 'initialNumToRender' | 'maxToRenderPerBatch' | 'windowSize'> {
  data: SliderItem[]
  alignItems: KioskSliderConfig['alignItems']
  renderItem: (item: SliderItem, index: number) => ReactElement
}

/** The horizontal list used by all types of carousels. */
export function SliderRow({data, alignItems = 'flex-end', renderItem, ...renderingProps}: Props) {
  const tokens = useTokens()
  const isLandscape = useWindowValue(isLandscapeDevice)
  return (
    <ScrollButtonRow>
      <FlatList
        {...renderingProps}
        horizontal
        data={data}
        keyExtractor={getItemKey}
        renderItem={({item, index}) => renderItem(item, index)}
        CellRendererComponent={Cell}
        ListHeaderComponent={<View style={{width: publicationCardSwiperEdgePadding(isLandscape)}} />}
        ItemSeparatorComponent={Separator}
        // In landscape, only the space before the first card is wider.
        ListFooterComponent={<View style={{width: publicationCardSwiperEdgePadding(/* isLandscape */ false)}} />}
        showsHorizontalScrollIndicator={false}
        overScrollMode={getOverScrollMode()}
        contentContainerStyle={{alignItems, paddingVertical: tokens.SizeSpacingPublicationCardListPaddingVertical}}
        style={notClipped}
      />
    </ScrollButtonRow>
  )
}

const Separator = () => <View style={{width: publicationCardSwiperSeparatorWidth(/* isLandscape */ false)}} />

/** The container of a card. The "see all" card is stretched to the height of the row; all other cards keep their own height. */
const Cell = ({item, style, ...props}: ViewProps & {item: SliderItem}) => (
  <View {...props} style={[style, item === SEE_ALL && {alignSelf: 'stretch'}]} />
)
