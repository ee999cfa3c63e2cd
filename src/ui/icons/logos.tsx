import type {ViewProps} from 'react-native'

import type {IconParams} from '#/icons/icon-function'
import {icons} from '#/icons/icon-set'
import {useMode} from '#/ui/theme/preference-hooks'
import {useTokens} from '#/ui/theme/theme-context'

import {SvgMarkup} from './SvgMarkup'

type LogoProps = Omit<ViewProps, 'children'> & Pick<IconParams, 'color' | 'leftAligned'>

/** A logo that fills the free space of its container. Falls back to the main logo if the icon set has none with this name. */
function Logo({name, color, leftAligned, style, ...props}: LogoProps & {name: string}) {
  const tokens = useTokens()
  const darkMode = useMode() === 'dark'
  // Only the main logo depends on the dark mode.
  const getOwnMarkup = name === 'clientLogo' ? undefined : icons[name]
  const params = {color: color || tokens.ColorIconLogoFill, leftAligned}
  const markup = getOwnMarkup ? getOwnMarkup(params) : icons.clientLogo?.({...params, darkMode})
  return <SvgMarkup {...props} markup={markup ?? ''} style={[{flex: 1}, style]} />
}

export const ClientLogo = (props: LogoProps) => <Logo {...props} name="clientLogo" />
export const ClientLogoSunday = ({color: _, ...props}: LogoProps) => <Logo {...props} name="clientLogoSunday" />
export const ClientLogoReader = ({color: _, ...props}: LogoProps) => <Logo {...props} name="clientLogoReader" />
export const CardlistsLogo = ({color: _, logoName, ...props}: LogoProps & {logoName: string}) => (
  <Logo {...props} name={logoName} />
)
