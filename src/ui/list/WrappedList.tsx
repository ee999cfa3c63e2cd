import {StyleSheet, View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {useComponentSettings} from '#/ui/theme/theme-context'

import {List, type ListProps} from './List'

/** A centred list of icon rows, with a maximum width on tablets. */
export function WrappedList({style, ...props}: ListProps) {
  const componentSettings = useComponentSettings()
  const maxWidth = isTablet() ? componentSettings.bottomMenuBar.iconListMaxWidth : undefined
  return (
    <View style={[staticStyles.wrap, {maxWidth}]}>
      <List {...props} style={style} />
    </View>
  )
}

const staticStyles = StyleSheet.create({wrap: {width: '100%', alignSelf: 'center', flexShrink: 1}})
