import {PixelRatio, View} from 'react-native'

import {makeStyles} from '#/ui/theme/make-styles'

type Props = {color?: string}

/** A line that is inset at both sides. */
export function ItemSeparator({color}: Props) {
  const styles = useStyles()
  return <View style={[styles.line, !!color && {borderBottomColor: color}]} />
}

/**
 * The line between two rows, on a strip in the background colour of the rows. The strip overlaps the row above by one point, so
 * that no gap is visible.
 */
export function ItemSeparatorWrap({color}: Props) {
  const styles = useStyles()
  return (
    <View style={[styles.strip, !!color && {backgroundColor: color}]}>
      <ItemSeparator color={color} />
    </View>
  )
}

export function FooterSeparator() {
  const styles = useStyles()
  return <View style={styles.bar} />
}

const useStyles = makeStyles(({tokens}) => ({
  line: {
    borderBottomWidth: PixelRatio.roundToNearestPixel(1),
    borderBottomColor: tokens.ColorListSeparator,
    marginHorizontal: tokens.SizeSettingsItemSeparatorMargin,
  },
  strip: {marginTop: -1, backgroundColor: tokens.ColorListSeparatorWrap},
  bar: {
    width: '100%',
    height: PixelRatio.roundToNearestPixel(tokens.SizeListFooterSeparatorHeight),
    backgroundColor: tokens.ColorListSeparator,
  },
}))
