import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable} from '#/ui/buttons/Touchable'
import {Checkmark} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {ROW_HEIGHT} from './row-position'
import {ItemSeparatorWrap} from './separators'

type Props = {
  label: string
  onPress?: () => void
  testID?: string
  isSelected?: boolean
  isLast?: boolean
  itemSeparatorColor?: string
}

/** A radio button with a label, and a checkmark if it is selected. */
export function SelectableItem({label, onPress, testID, isSelected = false, isLast = false, itemSeparatorColor}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const color = isSelected ? tokens.ColorSelectionListSelectedText : tokens.ColorTextDefault
  return (
    <>
      <Touchable role="radio" aria-checked={isSelected} onPress={onPress} testID={testID} style={styles.row}>
        <DefaultText text={label} numberOfLines={1} style={[styles.label, {color}]} />
        {isSelected && <Checkmark />}
      </Touchable>
      {!isLast && <ItemSeparatorWrap color={itemSeparatorColor} />}
    </>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}) => {
  const {SizeSelectionListLabelFontSize: fontSize, SizeSelectionListLabelLineHeight: lineHeight} = tokens
  return {
    row: {
      ...innerFocusRing,
      minHeight: ROW_HEIGHT,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: margins.m,
    },
    label: {
      flexShrink: 1,
      fontSize: fontSize === tokens.SizeFontUnset ? fontSizes.s : fontSize,
      lineHeight: lineHeight === tokens.SizeLineHeightUnset ? lineHeights.s : lineHeight,
    },
  }
})
