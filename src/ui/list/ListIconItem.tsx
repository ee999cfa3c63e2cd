import {memo} from 'react'
import {View} from 'react-native'

import type {IconFunction} from '#/icons/icon-function'
import {ListItemRight} from '#/ui/icons/icons'
import {SvgMarkup} from '#/ui/icons/SvgMarkup'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

import {ListItemBase, type ListItemBaseProps} from './ListItemBase'
import {getCornerRadii} from './row-position'

type Props = Omit<ListItemBaseProps, 'leftComponent' | 'rightComponent' | 'centerComponent'> & {
  label: string
  icon?: IconFunction
  small?: boolean
  hideArrow?: boolean
}

/** A row of the More screen. */
export const ListIconItem = memo(function ListIconItem({label, icon, small = false, hideArrow = false, style, ...props}: Props) {
  const {borders} = useTheme()
  const styles = useStyles()
  const {isFirst, isLast} = props
  const corners = getCornerRadii(isFirst ? borders.radius : 0, isLast ? borders.radius : 0)

  return (
    <ListItemBase
      {...props}
      style={[styles.row, corners, style]}
      leftComponent={() => (
        <View style={styles.left}>
          {icon && <ListIcon icon={icon} />}
          <DefaultText
            text={label}
            numberOfLines={1}
            style={[styles.label, small && styles.smallLabel, !!icon && styles.besideIcon]}
          />
        </View>
      )}
      rightComponent={small || hideArrow ? undefined : () => <ListItemRight />}
    />
  )
})

/** An icon in the colour that the theme defines for icon rows. Takes an icon function or SVG markup (`xml`). */
function ListIcon({icon, xml}: {icon?: IconFunction; xml?: string}) {
  const {tokens} = useTheme()
  return <SvgMarkup markup={xml ?? icon?.({color: tokens.ColorListIconItemIconFill}) ?? ''} />
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}) => ({
  row: {paddingHorizontal: margins.m},
  left: {flexDirection: 'row', alignItems: 'center', maxWidth: '100%'},
  label: {flexShrink: 1, fontSize: fontSizes.l, lineHeight: lineHeights.l, color: tokens.ColorListIconItemText},
  smallLabel: {fontSize: fontSizes.s, lineHeight: lineHeights.s},
  besideIcon: {marginLeft: margins.xs},
}))
