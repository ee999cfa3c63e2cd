import {colors} from './colors'
import {darkDifferences} from './dark-differences'
import {shapes} from './shapes'
import {sizes} from './sizes'
import {texts} from './texts'

const light = {...colors, ...texts, ...sizes, ...shapes}

/** The light and the dark theme have the same tokens. */
export type DesignTokens = typeof light

export const themes: Record<'light' | 'dark', DesignTokens> = {light, dark: {...light, ...darkDifferences}}
