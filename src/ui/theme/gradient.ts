import {Platform, type ViewStyle} from 'react-native'

/** The style of a background that changes its colour from top to bottom. */
export function getVerticalGradient(...colors: string[]): ViewStyle {
  const image = `linear-gradient(to bottom, ${colors.join(', ')})`
  return Platform.OS === 'web' ? ({backgroundImage: image} as ViewStyle) : {experimental_backgroundImage: image}
}
