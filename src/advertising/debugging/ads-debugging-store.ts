import {useStore} from 'zustand'
import {createJSONStorage, persist} from 'zustand/middleware'
import {createStore} from 'zustand/vanilla'

import {keyValueStore} from '#/platform/key-value-store'

interface AdsDebugging {
  /** Keywords that bring up test campaigns. */
  devCustomTargeting: string[]
  /** Pages of editions can be looked into, also by who is no developer. */
  webviewDebuggingEnabled: boolean
  setDevCustomTargeting: (devCustomTargeting: string[]) => void
  setWebviewDebuggingEnabled: (webviewDebuggingEnabled: boolean) => void
}

export const adsDebuggingStore = createStore<AdsDebugging>()(
  persist(
    set => ({
      devCustomTargeting: [],
      webviewDebuggingEnabled: false,
      setDevCustomTargeting: devCustomTargeting => set({devCustomTargeting}),
      setWebviewDebuggingEnabled: webviewDebuggingEnabled => set({webviewDebuggingEnabled}),
    }),
    {
      name: 'ads_debugging_settings',
      storage: createJSONStorage(() => keyValueStore),
      partialize: ({devCustomTargeting, webviewDebuggingEnabled}) => ({devCustomTargeting, webviewDebuggingEnabled}),
    },
  ),
)

export const useAdsDebuggingStorageStore = <Value>(select: (state: AdsDebugging) => Value) => useStore(adsDebuggingStore, select)
