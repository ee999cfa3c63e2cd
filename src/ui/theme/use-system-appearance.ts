import {useEffect} from 'react'

import {config} from '#/core/config/config'
import {getPreferredTheme, setPreference, supportsThemeSwitching, type ThemePreference} from '#/core/settings/theme-preference'
import {appearance} from '#/platform/appearance'
import type {ColorScheme} from '#/platform/appearance.types'
import {useAppState} from '#/ui/use-app-state'

const REPEAT_AFTER = 1000

/**
 * Some devices ignore a forced colour scheme directly after startup, or if it equals the previous scheme. So this switches
 * between the schemes first, and repeats all steps after a second.
 */
function forceScheme(mode?: ColorScheme) {
  const steps: (ColorScheme | 'unspecified')[] = ['dark', 'light', mode ?? 'unspecified']
  const force = () => steps.forEach(appearance.override)
  force()
  const timer = setTimeout(force, REPEAT_AFTER)
  return () => clearTimeout(timer)
}

function followDevice() {
  appearance.override('unspecified')
  if (!supportsThemeSwitching) return
  const follow = (scheme?: ColorScheme) => setPreference({userPreference: 'system', mode: scheme ?? getPreferredTheme().mode})
  follow(appearance.getColorScheme())
  return appearance.onChange(follow)
}

/** Applies the theme to the native windows and the status bar. */
export function useSystemAppearance(preference: ThemePreference, mode: ColorScheme | undefined, statusBarColor: string) {
  const state = useAppState()

  useEffect(() => {
    if (state === 'background') return
    return preference === 'system' ? followDevice() : forceScheme(mode)
  }, [state, preference, mode])

  useEffect(() => {
    const isFixed = !supportsThemeSwitching || config.persistStatusBarAcrossThemes
    const style = !isFixed && mode === 'dark' ? 'light-content' : 'dark-content'
    const timer = setTimeout(() => appearance.setStatusBar(style, statusBarColor), REPEAT_AFTER)
    return () => clearTimeout(timer)
  }, [preference, mode, statusBarColor])
}
