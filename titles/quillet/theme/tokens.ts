import {colors} from './colors'
import {darkDifferences} from './dark-differences'
import {shapes} from './shapes'
import {sizes} from './sizes'
import {texts} from './texts'

const light = {...colors, ...texts, ...sizes, ...shapes}

/** Every name stands in both tables, in the same order. */
export type DesignTokens = typeof light

export const themes: Record<'light' | 'dark', DesignTokens> = {light, dark: {...light, ...darkDifferences}}
