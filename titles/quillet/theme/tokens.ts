import {colors} from '#title/theme/colors'
import {darkDifferences} from '#title/theme/dark-differences'
import {shapes} from '#title/theme/shapes'
import {sizes} from '#title/theme/sizes'
import {texts} from '#title/theme/texts'

const light = {...colors, ...texts, ...sizes, ...shapes}

/** Every name stands in both tables, in the same order. */
export type DesignTokens = typeof light

export const themes: Record<'light' | 'dark', DesignTokens> = {light, dark: {...light, ...darkDifferences}}
