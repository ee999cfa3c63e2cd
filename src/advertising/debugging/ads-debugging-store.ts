import {useStore} from 'zustand'
import {persist} from 'zustand/middleware'
import {createStore} from 'zustand/vanilla'

import {createRecordStorage} from '#/core/store/record-storage'

interface AdsDebugging {
  /** Keywords that are sent with ad requests, so that the ad server returns test campaigns. */
  devCustomTargeting: string[]
  /** Allows inspecting edition pages with the browser's developer tools, even if the user isn't a developer. */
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
