import {useSyncExternalStore} from 'react'
import {useStore} from 'zustand'

import {getApplicableUserPreference, themeStore} from '#/core/settings/theme-preference'

export const usePreference = () => useStore(themeStore, ({userPreference}) => getApplicableUserPreference(userPreference))

export const useMode = () => useStore(themeStore, ({mode}) => mode)

/** Whether the stored choice has been read; drawing before would show the wrong mode for a moment. */
export const useIsPreferenceLoaded = () =>
  useSyncExternalStore(themeStore.persist.onFinishHydration, themeStore.persist.hasHydrated)
