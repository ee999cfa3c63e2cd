import {themes as showcase} from '../../showcase/theme/tokens'

export type {DesignTokens} from '../../showcase/theme/tokens'

/** Overrides some colours of the showcase theme. */
export const themes = {
  light: {...showcase.light, ColorIconLogoFill: '#1f3f5b'},
  dark: {...showcase.dark, ColorIconLogoFill: '#f1efe9'},
}
