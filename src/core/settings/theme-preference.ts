import isEqual from 'fast-deep-equal'
import {persist} from 'zustand/middleware'
import {createStore} from 'zustand/vanilla'

import {createRecordStorage} from '#/core/store/record-storage'
import {appearance} from '#/platform/appearance'
import type {ColorScheme} from '#/platform/appearance.types'

export type ThemePreference = 'system' | ColorScheme

export type ThemeData = {
  /** The user's choice. "system" follows the device. */
  userPreference: ThemePreference
  /** The current color mode. Undefined if the device doesn't report one. */
  mode?: ColorScheme
}

/** Color modes that the user can select instead of "system". */
export const themeNames: string[] = ['light', 'dark']
export const supportsThemeSwitching = themeNames.length > 1

const themeNameIsMode = (name: string): name is ColorScheme => name === 'light' || name === 'dark'

export const hasCustomThemeNames = supportsThemeSwitching && !themeNames.every(themeNameIsMode)

const getModeName = (name: string) => {
  if (themeNameIsMode(name)) return name
  throw new Error()
}

export const getApplicableUserPreference = (preference: ThemePreference) => (supportsThemeSwitching ? preference : 'system')

export const getThemeData = (userPreference: ThemePreference, mode?: ColorScheme): ThemeData => ({
  userPreference,
  mode: userPreference === 'system' ? mode : getModeName(userPreference),
})

const isThemeData = (value: unknown): value is ThemeData => {
  const {userPreference = ''} = (value ?? {}) as Partial<ThemeData>
  return userPreference === 'system' || themeNameIsMode(userPreference)
}

const storage = createRecordStorage(state => (isThemeData(state) ? state : undefined))

export const themeStore = createStore<ThemeData>()(
  persist((): ThemeData => ({userPreference: 'system', mode: appearance.getColorScheme()}), {name: 'ThemeSwitcher', storage}),
)

/** Skips the write if nothing has changed, because this function is called at every launch. */
export function setPreference({userPreference, mode}: ThemeData) {
  const theme = getThemeData(userPreference, mode)
  if (!isEqual(theme, themeStore.getState())) themeStore.setState(theme, /* replace */ true)
}

export const getPreferredTheme = () => themeStore.getState()
