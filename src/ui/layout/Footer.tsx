import {memo, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {isAndroid15Plus, isTablet} from '#/core/device/device-info'
import {getShadow} from '#/ui/theme/shadows'
import {useTheme} from '#/ui/theme/theme-context'

type Props = {
  children?: ReactNode
  border?: boolean
  useElevation?: boolean
  borderBottomRadius?: number
  disablePaddingBottom?: boolean
  borderColor?: string
  backgroundColor?: string
}

const useBottomInset = (isDisabled = false) => {
  const {bottom} = useSafeAreaInsets()
  const {margins} = useTheme()
  // Android 15 and later always draw the app behind the navigation bar, so the footer needs this padding in any case.
  if (isAndroid15Plus()) return bottom + margins.xs
  return isDisabled ? 0 : bottom
}

/** The bar at the bottom of modals and of some screens. */
export const Footer = memo(function Footer({
  children,
  border = true,
  useElevation: isElevated = true,
  borderBottomRadius = 0,
  disablePaddingBottom,
  borderColor,
  backgroundColor,
}: Props) {
  const {tokens, margins} = useTheme()
  const inset = useBottomInset(disablePaddingBottom)
  const padding = isTablet()
    ? {paddingTop: margins.m, paddingHorizontal: margins.xxl, paddingBottom: margins.m + inset}
    : {paddingTop: margins.xs, paddingHorizontal: margins.m, paddingBottom: inset || margins.xs}
  const defaultBackground = isElevated || border ? tokens.ColorBackgroundLayer1 : tokens.ColorBackgroundTransparent
  const barStyle = {
    backgroundColor: backgroundColor || defaultBackground,
    borderTopWidth: border ? StyleSheet.hairlineWidth : 0,
    borderTopColor: borderColor || tokens.ColorBorderSeparator,
    borderBottomLeftRadius: borderBottomRadius,
    borderBottomRightRadius: borderBottomRadius,
  }
  return <View style={[{width: '100%'}, padding, barStyle, isElevated && elevationStyle]}>{children}</View>
})

const elevationStyle = getShadow({elevation: 10, boxShadow: '0px -1px 4px rgba(0, 0, 0, 0.1)'})
