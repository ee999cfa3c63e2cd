import {memo} from 'react'
import {View, type ViewProps} from 'react-native'

import {makeStyles} from '#/ui/theme/make-styles'
import type {TextAlign} from '#/ui/theme/style-types'
import {useTokens} from '#/ui/theme/theme-context'

import {ListItemLargeText} from './ListItemLargeText'
import {RadioButtonWithImage, type RadioImageButton} from './RadioButtonWithImage'
import type {RowLook} from './list-item-wrap-style'
import {ListItemViewWrap} from './list-item-wraps'

type Props = ViewProps &
  RowLook & {
    description?: string
    buttons: readonly RadioImageButton[]
    activeOpacity?: number
    descriptionAlignment?: TextAlign
  }

export const ListItemRadioButtonsWithImage = memo(function ListItemRadioButtonsWithImage({
  description,
  buttons,
  activeOpacity,
  descriptionAlignment,
  ...props
}: Props) {
  const tokens = useTokens()
  const styles = useStyles()
  const hasDescription = !!description
  return (
    <ListItemViewWrap {...props} style={[styles.frame, props.style]}>
      {hasDescription && (
        // A row inside the row, which needs the same props to get the same corners and colours.
        <ListItemLargeText
          {...props}
          text={description}
          padding={tokens.SizeListItemLargeTextPadding}
          bodyTextAlignment={descriptionAlignment}
        />
      )}
      <View role="radiogroup" aria-label={description} style={[styles.buttons, hasDescription && styles.belowText]}>
        {buttons.map(button => (
          <RadioButtonWithImage key={button.title} {...button} activeOpacity={activeOpacity} />
        ))}
      </View>
    </ListItemViewWrap>
  )
})

const useStyles = makeStyles(({margins}) => ({
  frame: {paddingHorizontal: 0},
  buttons: {flexDirection: 'row', padding: margins.m},
  belowText: {paddingTop: 0},
}))
