import {View} from 'react-native'

import {isLandscapeDevice} from '#/core/device/window-info'
import {publicationCardSwiperEdgePadding} from '#/kiosk/cards/card-sizing'
import {useTokens} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

export function SliderSeparator({backgroundColor = 'transparent'}: {backgroundColor?: string}) {
  const tokens = useTokens()
  const paddingHorizontal = publicationCardSwiperEdgePadding(useWindowValue(isLandscapeDevice))
  return (
    <View style={{width: '100%', height: 1, backgroundColor, paddingHorizontal}}>
      <View style={{height: 1, backgroundColor: tokens.ColorKioskSlidersSeparator}} />
    </View>
  )
}
