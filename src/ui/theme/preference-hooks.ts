import {useSyncExternalStore} from 'react'
import {useStore} from 'zustand'

import {getApplicableUserPreference, themeStore} from '#/core/settings/theme-preference'

export const usePreference = () => useStore(themeStore, ({userPreference}) => getApplicableUserPreference(userPreference))

export const useMode = () => useStore(themeStore, ({mode}) => mode)

/** Whether the user's stored theme preference has been read. Rendering earlier would briefly show the wrong colour mode. */
export const useIsPreferenceLoaded = () =>
  useSyncExternalStore(themeStore.persist.onFinishHydration, themeStore.persist.hasHydrated)
