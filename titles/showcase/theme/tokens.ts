import {themes as quillet} from '../../quillet/theme/tokens'
import {dark} from './dark'

export type {DesignTokens} from '../../quillet/theme/tokens'

/** The cross of The Quillet has a colour of its own; that of the platform takes it from here. */
const light = {...quillet.light, ColorCloseButtonIconColor: '#222222'}

/** The Quillet's own dark table is nearly as bright as its light one; here the theme can be judged. */
export const themes = {light, dark}
