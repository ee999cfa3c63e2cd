import {View} from 'react-native'

import {isLandscapeDevice} from '#/core/device/window-facts'
import {publicationCardSwiperEdgePadding} from '#/kiosk/cards/card-sizing'
import {useTokens} from '#/ui/theme/theme-context'
import {useWindowFact} from '#/ui/use-window-fact'

export function SliderSeparator({backgroundColor = 'transparent'}: {backgroundColor?: string}) {
  const tokens = useTokens()
  const paddingHorizontal = publicationCardSwiperEdgePadding(useWindowFact(isLandscapeDevice))
  return (
    <View style={{width: '100%', height: 1, backgroundColor, paddingHorizontal}}>
      <View style={{height: 1, backgroundColor: tokens.ColorKioskSlidersSeparator}} />
    </View>
  )
}
