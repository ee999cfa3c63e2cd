import {ScrollView, StyleSheet, View, type ScrollViewProps, type ViewProps} from 'react-native'

import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme, useTokens} from '#/ui/theme/theme-context'

import {PlayerSpacer} from './PlayerSpacer'

type Background = {backgroundColor?: string}
type FlexViewProps = ViewProps & {marginBottom?: number}

export function FlexView({marginBottom, style, ...props}: FlexViewProps) {
  return <View {...props} style={[staticStyles.flexible, marginBottom !== undefined && {marginBottom}, style]} />
}

export function FlexViewWithBackground({backgroundColor, style, ...props}: FlexViewProps & Background) {
  const tokens = useTokens()
  const background = {backgroundColor: backgroundColor || tokens.ColorBackgroundLayer1}
  return <FlexView {...props} style={[background, style]} />
}

type ScrollWrapProps = ScrollViewProps & Background & {paddingTop?: number; paddingBottom?: number}

export function ScrollWrap({backgroundColor, paddingTop = 0, paddingBottom = 0, style, children, ...props}: ScrollWrapProps) {
  const tokens = useTokens()
  const wrapStyle = {backgroundColor: backgroundColor || tokens.ColorBackgroundDefault, paddingTop, paddingBottom}
  return (
    <ScrollView {...props} style={[staticStyles.flexible, staticStyles.fullSize, wrapStyle, style]}>
      {children}
      <PlayerSpacer />
    </ScrollView>
  )
}

/**
 * The full-size row that contains the columns of the kiosk. `hasPrimarySlot` adds padding for the large edition card in the left
 * column.
 */
export function FullHorizontalWrap({
  hasPrimarySlot,
  backgroundColor,
  style,
  ...props
}: ViewProps & Background & {hasPrimarySlot?: boolean}) {
  const {tokens, margins} = useTheme()
  const wrapStyle = {
    paddingLeft: hasPrimarySlot ? margins.xxl : 0,
    backgroundColor: backgroundColor || tokens.ColorBackgroundDefault,
  }
  return <View {...props} style={[staticStyles.fullSize, staticStyles.row, wrapStyle, style]} />
}

export function CenteredWrap({style, ...props}: ViewProps) {
  return <View {...props} style={[staticStyles.centered, style]} />
}

export function HeaderWrapWithBottomSeparator({style, ...props}: ViewProps) {
  const styles = useStyles()
  return <View {...props} style={[styles.withSeparator, style]} />
}

const staticStyles = StyleSheet.create({
  flexible: {flex: 1},
  fullSize: {width: '100%', height: '100%'},
  row: {flexDirection: 'row'},
  centered: {alignItems: 'center', justifyContent: 'center'},
})

const useStyles = makeStyles(({tokens}) => ({
  withSeparator: {borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: tokens.ColorBorderSeparator},
}))
