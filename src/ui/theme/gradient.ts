import {Platform, type ViewStyle} from 'react-native'

/** A background style with a vertical gradient. */
export function getVerticalGradient(...colors: string[]): ViewStyle {
  const image = `linear-gradient(to bottom, ${colors.join(', ')})`
  return Platform.OS === 'web' ? ({backgroundImage: image} as ViewStyle) : {experimental_backgroundImage: image}
}
