import {themes as quillet} from '../../quillet/theme/tokens'
import {dark} from './dark'

export type {DesignTokens} from '../../quillet/theme/tokens'

const light = {
  ...quillet.light,
  // The cross of The Quillet has a colour of its own; that of the platform takes it from here.
  ColorCloseButtonIconColor: '#222222',
  // Messages are small and soon gone: they want more contrast than The Quillet's grey gives.
  ColorPopupBackgroundcolor: dark.ColorPopupBackgroundcolor,
  ColorPopupText: dark.ColorPopupText,
}

/** The Quillet's own dark table is nearly as bright as its light one; here the theme can be judged. */
export const themes = {light, dark}
