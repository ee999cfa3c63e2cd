import {View, type ViewProps, type ViewStyle} from 'react-native'

import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

import {ROW_HEIGHT} from './row-position'

type StyleName = keyof ReturnType<typeof useStyles>

const createWrap = (name: StyleName) =>
  function Wrap({style, ...props}: ViewProps) {
    const styles = useStyles()
    return <View {...props} style={[styles[name], style]} />
  }

const createPressableWrap = (name: StyleName) =>
  function PressableWrap({style, ...props}: TouchableProps) {
    const styles = useStyles()
    return <Touchable {...props} style={[innerFocusRing, styles[name], style]} />
  }

// Containers for the rows of the settings.
export const SingleLineWrap = createWrap('singleLine')
export const SingleLinePressableWrap = createPressableWrap('singleLine')
export const PressableVerticalWrap = createPressableWrap('pressableColumn')
export const VerticalWrap = createWrap('column')
export const MultiLineVerticalWrap = createWrap('texts')
export const LinkWrap = createPressableWrap('link')
export const ToggleItemWrap = createPressableWrap('toggle')

const useStyles = makeStyles(({margins}) => {
  const row = {flexDirection: 'row', justifyContent: 'space-between', gap: margins.m} satisfies ViewStyle
  const texts = {alignItems: 'flex-start', justifyContent: 'center'} satisfies ViewStyle
  return {
    singleLine: {...row, minHeight: ROW_HEIGHT, alignItems: 'center', paddingHorizontal: margins.m},
    toggle: {...row, alignItems: 'center', padding: margins.m},
    column: {justifyContent: 'space-between'},
    texts: {...texts, flexShrink: 1},
    pressableColumn: {...texts, minHeight: ROW_HEIGHT, paddingHorizontal: margins.m},
    link: {padding: margins.m},
  }
})
