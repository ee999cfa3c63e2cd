import {View, type ViewProps, type ViewStyle} from 'react-native'

import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

import {ROW_HEIGHT} from './row-position'

type Name = keyof ReturnType<typeof useStyles>

const wrap = (name: Name) =>
  function Wrap({style, ...props}: ViewProps) {
    const styles = useStyles()
    return <View {...props} style={[styles[name], style]} />
  }

const pressableWrap = (name: Name) =>
  function PressableWrap({style, ...props}: TouchableProps) {
    const styles = useStyles()
    return <Touchable {...props} style={[innerFocusRing, styles[name], style]} />
  }

// Containers for the rows of the settings.
export const SingleLineWrap = wrap('singleLine')
export const SingleLinePressableWrap = pressableWrap('singleLine')
export const PressableVerticalWrap = pressableWrap('pressableColumn')
export const VerticalWrap = wrap('column')
export const MultiLineVerticalWrap = wrap('texts')
export const LinkWrap = pressableWrap('link')
export const ToggleItemWrap = wrap('toggle')

const useStyles = makeStyles(({margins}) => {
  const row = {flexDirection: 'row', justifyContent: 'space-between', gap: margins.m} satisfies ViewStyle
  const texts = {alignItems: 'flex-start', justifyContent: 'center'} satisfies ViewStyle
  return {
    singleLine: {...row, height: ROW_HEIGHT, alignItems: 'center', paddingHorizontal: margins.m},
    toggle: {...row, alignItems: 'center', padding: margins.m},
    column: {justifyContent: 'space-between'},
    texts: {...texts, flexShrink: 1},
    pressableColumn: {...texts, minHeight: ROW_HEIGHT, paddingHorizontal: margins.m},
    link: {padding: margins.m},
  }
})
