import {type DesignTokens, themes} from '../../quillet/theme/tokens'

/** The dark theme's colour for each colour of the light theme. */
const atNight: Record<string, string> = {
  // Backgrounds
  '#ffffff': '#1d1d1c',
  '#f8f8f8': '#121212',
  '#f5f7ff': '#232322',
  '#e3e4e8': '#0c0c0c',
  '#ededed': '#2c2c2a',
  // Lines and icons
  '#dddddd': '#3c3b38',
  '#d8d8d8': '#3c3b38',
  '#c4c4c4': '#5a5852',
  '#b5b5b5': '#6a6861',
  '#949494': '#8d8a82',
  // Text
  '#000000': '#ffffff',
  '#212529': '#f1efe9',
  '#222222': '#f1efe9',
  '#494949': '#bab7ae',
  '#535862': '#bab7ae',
  '#6b6b6b': '#a9a69e',
  '#717171': '#a9a69e',
  // Errors
  '#de0000': '#ff8b7d',
}

/** Shadows, and colours on elements that look the same in both themes. */
const exceptions = {
  ColorArchiveDeleteButtonText: '#ffffff',
  ColorBackgroundBackdrop: '#000000',
  ColorBackgroundAlert: '#de0000',
  ColorBackgroundInvalid: '#de0000',
  ColorBorderLight: '#ffffff',
  ColorCardTitleBackgroundcolorBold: '#000000',
  ColorCloseButtonIconColor: '#ffffff',
  ColorFullMediaPlayerQueueRemoveText: '#ffffff',
  ColorIconCaptionFillActive: '#ffffff',
  ColorIconCaptionFillInactive: '#494949',
  ColorIconFillInvalid: '#ff8b7d',
  ColorIconFillLight: '#ffffff',
  ColorPopupBackgroundcolor: '#4a4945',
  ColorPopupText: '#ffffff',
  ColorReaderHeaderLogoSubtitleSunday: '#ff8b7d',
  ColorSelectorShadow: '#000000',
  ColorTextLight: '#ffffff',
}

const colors = Object.entries(themes.light).flatMap(([name, value]) => {
  const color = name.startsWith('Color') ? atNight[String(value)] : undefined
  return color ? [[name, color]] : []
})

export const dark: DesignTokens = {...themes.dark, ...Object.fromEntries(colors), ...exceptions}
