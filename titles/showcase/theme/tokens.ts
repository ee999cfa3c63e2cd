import {themes as quillet} from '../../quillet/theme/tokens'

import {dark} from './dark'

export type {DesignTokens} from '../../quillet/theme/tokens'

/** The Quillet's own dark table is nearly as bright as its light one; here the theme can be judged. */
export const themes = {light: quillet.light, dark}
