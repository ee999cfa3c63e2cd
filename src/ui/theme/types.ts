import type {DesignTokens} from '#title/theme/tokens'

import type {ComponentSettings} from './component-settings'
import type {FontStyle, FontWeight} from './style-types'

type Steps<Step extends string> = Record<Step, number>

/** The scales and fonts that the component settings are computed from. */
export type ThemeValues = {
  fonts: Record<'main' | 'headerTitle' | 'sliderTitle', string>
  fontSizes: Steps<'xxxs' | 'xxs' | 'xs' | 's' | 'm' | 'l' | 'xl' | 'xxl'>
  lineHeights: Steps<'xxs' | 'xs' | 's' | 'm' | 'l' | 'xl' | 'xxl'>
  margins: Steps<'xxxs' | 'xxs' | 'xs' | 's' | 'm' | 'l' | 'xl' | 'xxl'>
  weights: Record<'normal' | 'bold', FontWeight>
  styles: Record<'normal' | 'italic', FontStyle>
  borders: {radius: number}
}

export type Theme = ThemeValues & {
  /** Settings by the screen or component that uses them. */
  x: ComponentSettings
  tokens: DesignTokens
}

export type {DesignTokens}

export type ThemeShadow = {boxShadow: string; elevation: number}

/** Device properties that the theme depends on. */
export type DeviceKind = {isTablet: boolean; isAndroid: boolean}

/** A theme layer that contains only the values it overrides. */
export type PartialLayer<Value> = Value extends object ? {[Key in keyof Value]?: PartialLayer<Value[Key]>} : Value
