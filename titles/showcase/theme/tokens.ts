import {themes as quillet} from '../../quillet/theme/tokens'
import {dark} from './dark'

export type {DesignTokens} from '../../quillet/theme/tokens'

const light = {
  ...quillet.light,
  // The Quillet's close icon has a fixed colour. The platform's icon uses this token.
  ColorCloseButtonIconColor: '#222222',
  // Popups have small text and disappear quickly, so they need more contrast than The Quillet's grey.
  ColorPopupBackgroundcolor: dark.ColorPopupBackgroundcolor,
  ColorPopupText: dark.ColorPopupText,
}

/** The dark theme of The Quillet is almost as bright as its light theme, so it is not suitable to test dark mode. */
export const themes = {light, dark}
