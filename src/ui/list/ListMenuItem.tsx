import {memo} from 'react'

import {isTablet} from '#/core/device/device-info'
import {getCurrentItemProps} from '#/ui/buttons/current'
import {innerFocusRing} from '#/ui/buttons/inner-focus-ring'
import {Touchable} from '#/ui/buttons/Touchable'
import {ListItemRight} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

type Props = {
  label: string
  onPress: () => void
  /** True while the settings of this menu entry are displayed beside the menu. */
  isActive?: boolean
  testID?: string
  labelMaxLines?: number
}

/** An entry of the settings menu. */
export const ListMenuItem = memo(function ListMenuItem({label, onPress, isActive = false, testID, labelMaxLines = 1}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const isPageBesideMenu = isTablet()
  const heightStyle = labelMaxLines > 1 ? styles.growing : styles.fixed
  return (
    <Touchable
      onPress={onPress}
      testID={testID}
      {...getCurrentItemProps(isActive)}
      style={[styles.row, heightStyle, isActive && styles.activeRow]}
    >
      <DefaultText text={label} numberOfLines={labelMaxLines} style={[styles.label, isActive && styles.activeLabel]} />
      {!isPageBesideMenu && <ListItemRight color={isActive ? tokens.ColorListitemInvertedText : undefined} />}
    </Touchable>
  )
})

const useStyles = makeStyles(({tokens, margins}) => ({
  row: {
    ...innerFocusRing,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: margins.m,
    backgroundColor: tokens.ColorListitemDefaultBackgroundcolor,
  },
  fixed: {minHeight: tokens.SizeListitemHeight},
  growing: {minHeight: tokens.SizeListitemHeight, paddingVertical: margins.xs},
  activeRow: {
    backgroundColor: tokens.ColorListitemInvertedBackgroundcolor,
    outlineColor: tokens.ColorListitemInvertedText,
  },
  label: {
    flexShrink: 1,
    fontSize: tokens.SizeListitemLabelFontSize,
    lineHeight: tokens.SizeListitemLabelLineHeight,
    color: tokens.ColorTextDefault,
  },
  activeLabel: {color: tokens.ColorListitemInvertedText},
}))
