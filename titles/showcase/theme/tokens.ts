import {themes as quillet} from '../../quillet/theme/tokens'
import {dark} from './dark'

export type {DesignTokens} from '../../quillet/theme/tokens'

const light = {
  ...quillet.light,
  // The Quillet's close icon has a fixed colour. The showcase app uses the default icon, which has the colour of this token.
  ColorCloseButtonIconColor: '#222222',
  // Popups have small text and disappear quickly, so they need more contrast than The Quillet's grey provides.
  ColorPopupBackgroundcolor: dark.ColorPopupBackgroundcolor,
  ColorPopupText: dark.ColorPopupText,
}

/**
 * The Quillet's dark theme is almost as bright as its light theme. The showcase app has a real dark theme, for testing dark mode.
 */
export const themes = {light, dark}
