import {Platform, type ViewStyle} from 'react-native'

import type {ThemeShadow} from './types'

const drawsElevation = Platform.OS === 'android'

/** Returns the style for a shadow of the theme (`x.shadows`). */
export const getShadow = ({boxShadow, elevation}: ThemeShadow): ViewStyle => (drawsElevation ? {elevation} : {boxShadow})

/**
 * Designs define each shadow as two tokens: a `boxShadow` for iOS and browsers, and an `elevation` or `boxShadow` for Android.
 * Returns the style for the current platform.
 */
export const getShadowToken = (ios: string, android: number | string): ViewStyle => {
  if (!drawsElevation) return {boxShadow: ios}
  return typeof android === 'number' ? {elevation: android} : {boxShadow: android}
}
