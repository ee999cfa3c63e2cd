import {useScrollToTop} from '@react-navigation/native'
import {type ReactNode, useRef} from 'react'
import {ScrollView, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {EOrientation} from '#/core/device/screen-orientation'
import {hasTabNavigator} from '#/core/navigation/modules'
import {PlayerRoom} from '#/ui/layout/PlayerRoom'
import {FullHorizontalWrap} from '#/ui/layout/wraps'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'
import {useOrientation} from '#/ui/use-orientation'

import {KioskBanners} from './banners/KioskBanners'

interface Props {
  primary?: ReactNode
  secondary: ReactNode
}

/** One column, or the large card beside the scrolling sliders. */
export function KioskLayout({primary, secondary}: Props) {
  const styles = useStyles()
  const tokens = useTokens()
  const {bottom} = useSafeAreaInsets()
  const isLandscape = useOrientation() === EOrientation.LANDSCAPE
  const scrollView = useRef<ScrollView>(null)
  useScrollToTop(scrollView)

  const sliders = (
    <View style={{paddingBottom: hasTabNavigator ? 0 : bottom}}>
      {secondary}
      <PlayerRoom />
    </View>
  )

  if (!isLandscape) {
    return (
      <ScrollView ref={scrollView} testID="KioskScreen" style={styles.column}>
        <KioskBanners />
        {primary && (
          <>
            <View style={styles.primaryAbove}>{primary}</View>
            <View style={styles.horizontalLine} />
          </>
        )}
        {sliders}
      </ScrollView>
    )
  }
  return (
    <FullHorizontalWrap
      testID="KioskScreen"
      hasPrimarySlot={!!primary}
      backgroundColor={tokens.ColorKioskBackgroundcolor}
      style={{flex: 1}}
    >
      {primary && (
        <>
          <View style={styles.primaryBeside}>{primary}</View>
          <View style={styles.verticalLine} />
        </>
      )}
      <ScrollView ref={scrollView} style={{flex: 1}}>
        <KioskBanners />
        {sliders}
      </ScrollView>
    </FullHorizontalWrap>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  column: {flex: 1, backgroundColor: tokens.ColorKioskBackgroundcolor},
  primaryAbove: {flexDirection: 'row', justifyContent: 'center', padding: margins.m},
  horizontalLine: {
    height: 1,
    marginTop: margins.s,
    marginHorizontal: margins.m,
    backgroundColor: tokens.ColorBorderSeparator,
  },
  primaryBeside: {paddingVertical: margins.xl, paddingHorizontal: margins.m},
  verticalLine: {
    width: 1,
    marginBottom: margins.xl,
    marginLeft: margins.s,
    backgroundColor: tokens.ColorBorderSeparator,
  },
}))
