import {StyleSheet, View} from 'react-native'

import {isTablet} from '#/core/device/device-facts'
import {useTheme} from '#/ui/theme/theme-context'

import {List, type ListProps} from './List'

/** The list of icon rows, centred and no wider than reads well on tablets. */
export function WrappedList({style, ...props}: ListProps) {
  const {x} = useTheme()
  const maxWidth = isTablet() ? x.bottomMenuBar.iconListMaxWidth : undefined
  return (
    <View style={[plain.wrap, {maxWidth}]}>
      <List {...props} style={style} />
    </View>
  )
}

const plain = StyleSheet.create({wrap: {width: '100%', alignSelf: 'center', flexShrink: 1}})
