import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import type {KioskSliderConfig} from '#/core/config/groups/kiosk'
import {EOrientation} from '#/core/device/screen-orientation'
import {publicationCardSwiperEdgePadding} from '#/kiosk/cards/card-sizing'
import {useTheme} from '#/ui/theme/theme-context'
import {useOrientation} from '#/ui/use-orientation'
import {FolviaWebView} from '#/web-content/leaflets/FolviaWebView'
import {useFolviaWidget} from '#/web-content/leaflets/use-folvia-widget'

import {SliderTitleRow, SliderTitleText} from './SliderTitle'

const HEIGHT = 225

/** A web page of the publisher with advertising leaflets. Displays nothing while offline. */
export default function FolviaWidget({sliderConfig: {folviaConfig, titleConfig}}: {sliderConfig: KioskSliderConfig}) {
  const {tokens, margins} = useTheme()
  const {bottom} = useSafeAreaInsets()
  const isLandscape = useOrientation() === EOrientation.LANDSCAPE
  const {title, url, isConnected} = useFolviaWidget(folviaConfig)
  if (!url || !isConnected) return null
  return (
    <>
      {!!title && (
        <SliderTitleRow paddingTop={titleConfig?.titlePaddingTop?.(tokens)}>
          <SliderTitleText text={title} />
        </SliderTitleRow>
      )}
      <View
        style={{
          height: HEIGHT,
          // The same padding as in carousels: in landscape, only the left one is wider.
          paddingLeft: publicationCardSwiperEdgePadding(isLandscape),
          paddingRight: publicationCardSwiperEdgePadding(/* isLandscape */ false),
          marginTop: title ? margins.m : 0,
          marginBottom: isLandscape ? bottom + 2 * margins.m : margins.m,
        }}
      >
        <FolviaWebView folviaConfig={folviaConfig} parentScrollAxis="vertical" />
      </View>
    </>
  )
}
