import type {ReactNode} from 'react'
import {KeyboardAvoidingView, RefreshControl, ScrollView, StyleSheet, View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {getDeviceWidth} from '#/core/device/window-info'
import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

type Props = {
  title?: string
  description?: string
  icon?: ReactNode
  titleColor?: string
  descriptionColor?: string
  actionLabel?: string
  onActionPress?: () => void
  actionColor?: string
  /** Adds a second link that closes the screen. For screens that are above another one. */
  onClose?: () => void
  /** Distance from the top. Without it, the message is centred vertically. */
  topOffset?: number
  onRefresh?: () => void
  refreshing?: boolean
}

/** Replaces content that could not be shown. */
export function ErrorComponent({onRefresh, refreshing, ...message}: Props) {
  if (!onRefresh || refreshing === undefined) return <Message {...message} />
  return (
    <KeyboardAvoidingView behavior="height" style={staticStyles.full}>
      <ScrollView
        style={staticStyles.full}
        contentContainerStyle={staticStyles.grow}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      >
        <Message {...message} />
        <PlayerSpacer />
      </ScrollView>
    </KeyboardAvoidingView>
  )
}

const isLargeWindow = () => isTablet() && getDeviceWidth() > 375

function Message({title, description, icon, titleColor, descriptionColor, topOffset, onClose, ...action}: Props) {
  const {ColorErrorTitle, ColorErrorSubtitle} = useTokens()
  const styles = useStyles()
  const verticalStyle = topOffset === undefined ? staticStyles.middle : {paddingTop: topOffset}
  const titleSize = useWindowValue(isLargeWindow) ? styles.largeTitle : styles.smallTitle
  return (
    <View style={[styles.column, verticalStyle]}>
      {icon && <View style={staticStyles.icon}>{icon}</View>}
      <DefaultText
        role="heading"
        aria-level={2}
        text={title}
        style={[styles.title, titleSize, {color: titleColor || ColorErrorTitle}]}
      />
      <DefaultText text={description} style={[styles.description, {color: descriptionColor || ColorErrorSubtitle}]} />
      <ActionLink {...action} />
      {onClose && <ActionLink actionLabel={t('errors.alerts.close')} onActionPress={onClose} actionColor={action.actionColor} />}
    </View>
  )
}

function ActionLink({actionLabel, onActionPress, actionColor}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  if (!actionLabel || !onActionPress) return null
  const color = actionColor || tokens.ColorErrorSubtitle
  return (
    <Touchable role="link" hitSlop={10} onPress={onActionPress} style={staticStyles.link}>
      <DefaultText text={actionLabel} style={[styles.description, styles.linkText, {color}]} />
    </Touchable>
  )
}

const staticStyles = StyleSheet.create({
  full: {flex: 1, width: '100%', height: '100%'},
  grow: {flexGrow: 1},
  middle: {justifyContent: 'center'},
  icon: {marginBottom: 32},
  link: {marginTop: 16},
})

const useStyles = makeStyles(({tokens}, componentSettings) => ({
  column: {flexGrow: 1, height: '100%', alignItems: 'center', padding: 30, backgroundColor: tokens.ColorErrorBackgroundcolor},
  title: {
    alignSelf: 'stretch',
    letterSpacing: tokens.SizeErrorTitleLetterSpacing,
    fontFamily: componentSettings.components.error.title.fontFamily,
    fontStyle: tokens.TextErrorTitleFontStyle,
    fontWeight: tokens.TextErrorTitleFontWeight,
    textAlign: tokens.AlignmentErrorTitleTextAlign,
    textTransform: componentSettings.components.error.title.textTransform,
    marginBottom: tokens.SizeErrorTitleMarginBottom,
  },
  smallTitle: {fontSize: tokens.SizeErrorTitleFontSizePhone, lineHeight: tokens.SizeErrorTitleLineHeightPhone},
  largeTitle: {fontSize: tokens.SizeErrorTitleFontSizeTablet, lineHeight: tokens.SizeErrorTitleLineHeightTablet},
  description: {
    alignSelf: 'stretch',
    fontSize: tokens.SizeErrorDescriptionFontSize,
    lineHeight: tokens.SizeErrorDescriptionLineHeight,
    letterSpacing: tokens.SizeErrorDescriptionLetterSpacing,
    fontFamily: componentSettings.fonts.error,
    fontStyle: tokens.TextErrorDescriptionFontStyle,
    fontWeight: tokens.TextErrorDescriptionFontWeight,
    textAlign: tokens.AlignmentErrorDescriptionTextAlign,
  },
  linkText: {textDecorationLine: 'underline'},
}))
