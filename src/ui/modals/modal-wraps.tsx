import {View, type ViewProps} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {makeStyles} from '#/ui/theme/make-styles'

/** The body of a full-screen modal. */
export function ContentWrap({style, ...props}: ViewProps) {
  const styles = useStyles()
  return <View {...props} style={[styles.content, style]} />
}

/** A column with the maximum width of a button. */
export function LimitedWidthWrap({style, ...props}: ViewProps) {
  const styles = useStyles()
  return <View {...props} style={[styles.limited, style]} />
}

export function RoundedWrap({style, ...props}: ViewProps) {
  const styles = useStyles()
  return <View {...props} style={[styles.rounded, style]} />
}

const useStyles = makeStyles(({tokens, margins}, componentSettings) => ({
  content: {
    flex: 1,
    width: '100%',
    height: '100%',
    paddingHorizontal: isTablet() ? margins.xxl : 0,
    backgroundColor: tokens.ColorBackgroundModal,
  },
  limited: {flex: 1, width: '100%', maxWidth: componentSettings.components.button.maxWidth, alignSelf: 'center'},
  rounded: {
    marginHorizontal: margins.m,
    borderRadius: componentSettings.listItemList.borderRadius,
    backgroundColor: tokens.ColorListitemDefaultBackgroundcolor,
  },
}))
