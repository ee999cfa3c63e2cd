import {mergeLayers} from '#/core/config/merge'
import {basicTheme, extendedTheme} from '#title/theme/layers'

import {baseValues} from './base-values'
import {createComponentSettings} from './component-settings'
import type {DeviceKind, Theme, ThemeValues} from './types'

/** Merges two layers into a new object. Values of `overrides` take precedence. */
export const themeCreator = <Layer extends object>(base: Layer, overrides: object): Layer => mergeLayers(base, overrides)

/** The default theme, without the values of the newspaper's own theme and without tokens. */
export const createDefaultTheme = (device: DeviceKind) => {
  const values: ThemeValues = themeCreator(baseValues, basicTheme)
  return {...values, x: createComponentSettings(values, device)}
}

export const createTheme = (device: DeviceKind) => themeCreator(createDefaultTheme(device), extendedTheme(device)) as Theme
