import {memo} from 'react'
import type {ViewProps} from 'react-native'

import {makeStyles} from '#/ui/theme/make-styles'
import type {TextAlign} from '#/ui/theme/style-types'
import {useTheme} from '#/ui/theme/theme-context'

import {ListItemMultiLineText, ListItemSingleLineText} from './list-texts'
import type {RowLook} from './list-item-wrap-style'
import {ListItemViewWrap} from './list-item-wraps'

type Props = ViewProps &
  RowLook & {text?: string; title?: string; center?: boolean; padding?: number; bodyTextAlignment?: TextAlign}

/** A block of text below a bold title. */
export const ListItemLargeText = memo(function ListItemLargeText({
  text,
  title,
  center = false,
  padding,
  bodyTextAlignment: textAlign,
  style,
  ...props
}: Props) {
  const {margins} = useTheme()
  const styles = useStyles()
  const containerStyle = {padding: padding ?? margins.m, alignItems: center ? 'center' : 'flex-start'} as const
  return (
    <ListItemViewWrap {...props} style={[containerStyle, style]}>
      <ListItemSingleLineText text={title} style={styles.title} />
      <ListItemMultiLineText
        type="listItemLargeText"
        text={text}
        style={[styles.body, !!title && styles.belowTitle, !!textAlign && {textAlign}]}
      />
    </ListItemViewWrap>
  )
})

const useStyles = makeStyles(({tokens, margins, weights}) => ({
  title: {fontWeight: weights.bold},
  body: {
    width: '100%',
    fontSize: tokens.SizeListItemLargeTextBodyFontSize,
    lineHeight: tokens.SizeListItemLargeTextBodyLineHeights,
  },
  belowTitle: {marginTop: margins.xs},
}))
