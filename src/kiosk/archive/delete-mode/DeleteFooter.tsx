import {StyleSheet, View} from 'react-native'

import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {isTablet} from '#/core/device/device-info'
import {useBottomInset} from '#/kiosk/archive/use-segment-padding'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {makeStyles} from '#/ui/theme/make-styles'
import {getShadowToken} from '#/ui/theme/shadows'
import {useTheme} from '#/ui/theme/theme-context'

import {DeleteButton} from './DeleteButton'

export function DeleteFooter({publications}: {publications: PublicationRecord[]}) {
  const {margins} = useTheme()
  const styles = useStyles()
  const paddingTop = isTablet() ? margins.m : margins.xs
  return (
    <View style={[styles.footer, {paddingTop, paddingBottom: paddingTop + useBottomInset()}]}>
      <DeleteButton publications={publications} />
      <PlayerSpacer />
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  footer: {
    width: '100%',
    paddingHorizontal: isTablet() ? margins.xxl : margins.m,
    backgroundColor: tokens.ColorBackgroundLayer1,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tokens.ColorBorderSeparator,
    ...getShadowToken(tokens.ShadowArchiveFooterIos, tokens.ShadowArchiveFooterAndroid),
  },
}))
