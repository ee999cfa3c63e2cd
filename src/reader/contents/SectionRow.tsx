import {getCurrentItemProps} from '#/ui/buttons/current'
import {Touchable} from '#/ui/buttons/Touchable'
import {DefaultText} from '#/ui/text/DefaultText'
import {appendOpacityHexCodeToColor} from '#/ui/theme/alpha'
import {makeStyles} from '#/ui/theme/make-styles'

interface Props {
  name: string
  isCurrent: boolean
  onPress: () => void
}

export function SectionRow({name, isCurrent, onPress}: Props) {
  const styles = useStyles()
  return (
    <Touchable {...getCurrentItemProps(isCurrent)} onPress={onPress} style={[styles.row, isCurrent && styles.current]}>
      <DefaultText numberOfLines={1} text={name} style={styles.name} />
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  row: {
    padding: margins.m,
    borderBottomColor: tokens.ColorTableOfContentsItemSeparator,
    borderBottomWidth: tokens.SizeTableOfContentsItemSeparatorWidth,
  },
  current: {
    backgroundColor: appendOpacityHexCodeToColor(
      tokens.ColorTableOfContentsItemActiveBackgroundcolor,
      tokens.OpacityTableOfContentsItemActiveBackground,
    ),
  },
  name: {
    color: tokens.ColorTableOfContentsText,
    fontSize: tokens.SizeTableOfContentsItemFontSize,
    lineHeight: tokens.SizeTableOfContentsItemLineHeight,
    letterSpacing: tokens.SizeTableOfContentsItemLetterSpacing,
  },
}))
