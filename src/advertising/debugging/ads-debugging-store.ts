import {useStore} from 'zustand'
import {persist} from 'zustand/middleware'
import {createStore} from 'zustand/vanilla'

import {createRecordStorage} from '#/core/store/record-storage'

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
      storage: createRecordStorage(({devCustomTargeting: keywords, webviewDebuggingEnabled}) =>
        Array.isArray(keywords)
          ? {devCustomTargeting: keywords as string[], webviewDebuggingEnabled: webviewDebuggingEnabled === true}
          : undefined,
      ),
      partialize: ({devCustomTargeting, webviewDebuggingEnabled}) => ({devCustomTargeting, webviewDebuggingEnabled}),
    },
  ),
)

export const useAdsDebuggingStorageStore = <Value>(select: (state: AdsDebugging) => Value) => useStore(adsDebuggingStore, select)
