import type {ReactNode} from 'react'

import {Touchable} from '#/ui/buttons/Touchable'
import {NotSelectedIcon, SelectedIcon} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

type Id = string | number

export type RadioImageButton = {
  id: Id
  title: string
  icon: ReactNode
  isSelected: boolean
  // The method syntax makes the parameter bivariant, so that a button may use a narrower type of id.
  onPress(id: Id): void
  testId?: string
}

export function RadioButtonWithImage({
  id,
  title,
  icon,
  isSelected,
  onPress,
  testId,
  activeOpacity,
}: RadioImageButton & {activeOpacity?: number}) {
  const tokens = useTokens()
  const styles = useStyles()
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      activeOpacity={activeOpacity}
      testID={testId}
      onPress={() => onPress(id)}
      style={[styles.button, isSelected && styles.selected]}
    >
      {icon}
      <DefaultText text={title} style={styles.title} />
      {isSelected ? (
        <SelectedIcon
          color={tokens.ColorListItemRadioButtonsWithImageSelectedIconFill}
          accentColor={tokens.ColorListItemRadioButtonsWithImageSelectedIconCheckFill}
        />
      ) : (
        <NotSelectedIcon color={tokens.ColorIconNotselectedFill} />
      )}
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens, margins, fonts, fontSizes, borders}) => ({
  button: {flex: 1, alignItems: 'center', gap: margins.xs, padding: margins.xs, borderRadius: borders.radius},
  selected: {backgroundColor: tokens.ColorListItemRadioButtonsWithImageSelectedBackgroundColor},
  // Titles fill the free height, so that the radio buttons below them are at the same level.
  title: {flexGrow: 1, textAlign: 'center', fontFamily: fonts.headerTitle, fontSize: fontSizes.m, color: tokens.ColorTextDefault},
}))
