import {Platform, type ViewStyle} from 'react-native'

import type {ThemeShadow} from './types'

const drawsElevation = Platform.OS === 'android'

/** The style of a shadow from the theme's `x.shadows`. */
export const getShadow = ({boxShadow, elevation}: ThemeShadow): ViewStyle => (drawsElevation ? {elevation} : {boxShadow})

/** The style of a pair of shadow tokens. The Android token is an elevation or a box shadow. */
export const getShadowToken = (ios: string, android: number | string): ViewStyle => {
  if (!drawsElevation) return {boxShadow: ios}
  return typeof android === 'number' ? {elevation: android} : {boxShadow: android}
}
