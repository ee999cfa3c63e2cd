import {mergeLayers} from '#/core/config/merge'
import {basicTheme, extendedTheme} from '#title/theme/layers'

import {baseValues} from './base-values'
import {createComponentSettings} from './component-settings'
import type {DeviceKind, Theme, ThemeValues} from './types'

/** A new record: the later layer laid over the earlier one. */
export const themeCreator = <Layer extends object>(earlier: Layer, later: object): Layer => mergeLayers(earlier, later)

/** The platform's theme, still without tokens. */
export const createDefaultTheme = (device: DeviceKind) => {
  const values: ThemeValues = themeCreator(baseValues, basicTheme)
  return {...values, x: createComponentSettings(values, device)}
}

export const createTheme = (device: DeviceKind) => themeCreator(createDefaultTheme(device), extendedTheme(device)) as Theme
