import type {ImageResizeMode, TextStyle, ViewStyle} from 'react-native'

export type AlignItems = ViewStyle['alignItems']
export type FontStyle = TextStyle['fontStyle']
export type FontWeight = TextStyle['fontWeight']
export type JustifyContent = ViewStyle['justifyContent']
export type ResizeMode = ImageResizeMode
export type TextAlign = TextStyle['textAlign']
export type TextTransform = TextStyle['textTransform']
