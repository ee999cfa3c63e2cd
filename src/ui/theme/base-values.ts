import type {ThemeValues} from './types'

export const baseValues: ThemeValues = {
  fonts: {main: 'System', headerTitle: 'System', sliderTitle: 'System'},
  fontSizes: {xxxs: 9, xxs: 10, xs: 12, s: 15, m: 17, l: 18, xl: 20, xxl: 22},
  lineHeights: {xxs: 11, xs: 14, s: 16, m: 20, l: 22, xl: 24, xxl: 26},
  margins: {xxxs: 2, xxs: 4, xs: 8, s: 10, m: 16, l: 24, xl: 32, xxl: 48},
  weights: {normal: 'normal', bold: 'bold'},
  styles: {normal: 'normal', italic: 'italic'},
  borders: {radius: 8},
}
