import {useRef} from 'react'
import {View} from 'react-native'

import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {t} from '#/i18n/translate'
import {Touchable, type TouchableProps} from '#/ui/buttons/Touchable'
import {DownloadedIcon, NotSelectedIcon, SelectedIcon, ToDownloadIcon, ToUpdateIcon} from '#/ui/icons/icons'
import {useReplacementFocus} from '#/ui/navigation/use-replacement-focus'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme, useTokens} from '#/ui/theme/theme-context'

import {describeEdition} from './card-dates'

/** Returns the accessibility label of a control, which consists of the action and the edition. */
export const nameAction = (action: string, publication: PublicationRecord) => `${action}: ${describeEdition(publication)}`

interface IconProps {
  onPress?: () => void
  /** Overrides the theme's color. */
  color?: string
}

/** A small button on a card. Its touch area is larger than the icon. */
export function PublicationActionIcon({style, children, ...props}: TouchableProps) {
  const styles = useStyles()
  const {actionIconSize} = useTheme().x.contentPackage
  const control = useRef<View>(null)
  useReplacementFocus(control)
  return (
    <Touchable {...props} ref={control} hitSlop={(44 - actionIconSize) / 2} style={[styles.icon, style]}>
      {children}
    </Touchable>
  )
}

/** An empty view that is as large as an icon, so that the labels beside it don't move. */
export function PublicationActionEmptyIcon() {
  return <View style={useStyles().icon} />
}

interface ActionProps extends IconProps {
  publication: PublicationRecord
}

export function PublicationActionToDownloadIcon({publication, onPress, color}: ActionProps) {
  return (
    <PublicationActionIcon onPress={onPress} aria-label={nameAction(t('captions.download'), publication)}>
      <ToDownloadIcon color={color} />
    </PublicationActionIcon>
  )
}

export function PublicationActionToUpdateIcon({publication, onPress, color}: ActionProps) {
  return onPress ? (
    <PublicationActionIcon onPress={onPress} aria-label={nameAction(t('captions.update'), publication)}>
      <ToUpdateIcon color={color} />
    </PublicationActionIcon>
  ) : (
    <StateIcon label={t('kiosk.isUpdate')}>
      <ToUpdateIcon color={color} />
    </StateIcon>
  )
}

export function PublicationActionDownloadedIcon({color}: Pick<IconProps, 'color'>) {
  return (
    <StateIcon label={t('archive.categories.downloaded')}>
      <DownloadedIcon color={color} />
    </StateIcon>
  )
}

interface SelectionProps extends ActionProps {
  selected?: boolean
}

export function PublicationActionSelectionIcon({publication, selected = false, onPress, color}: SelectionProps) {
  const tokens = useTokens()
  const Icon = selected ? SelectedIcon : NotSelectedIcon
  return (
    <PublicationActionIcon onPress={onPress} role="checkbox" aria-checked={selected} aria-label={describeEdition(publication)}>
      <Icon color={color || tokens.ColorIconSelectionFill} />
    </PublicationActionIcon>
  )
}

/** A status icon that isn't a button. Presses pass through it to the card. */
function StateIcon({label, children}: {label: string; children: React.ReactNode}) {
  return (
    <View accessible role="img" aria-label={label} style={[useStyles().icon, {pointerEvents: 'none'}]}>
      {children}
    </View>
  )
}

const useStyles = makeStyles(({x}) => ({
  icon: {
    width: x.contentPackage.actionIconSize,
    height: x.contentPackage.actionIconSize,
    alignItems: 'center',
    justifyContent: 'center',
  },
}))
