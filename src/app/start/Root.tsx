import {QueryClientProvider} from '@tanstack/react-query'
import {useEffect} from 'react'
import {SafeAreaProvider} from 'react-native-safe-area-context'
import {Provider} from 'react-redux'

import {queryClient} from '#/core/store/query-client'
import {PopupContextProvider} from '#/ui/popup/popup-context'

import {GlobalErrorBoundary} from './GlobalErrorBoundary'
import {startApplication} from './start-application'
import {store} from './store'
import {ThemedApp} from './ThemedApp'
import {useIsStateLoaded} from './use-is-state-loaded'

export const Root = () => (
  <GlobalErrorBoundary>
    <App />
  </GlobalErrorBoundary>
)

function App() {
  const isStateLoaded = useIsStateLoaded()
  useEffect(startApplication, [])
  return (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <PopupContextProvider>
          {isStateLoaded && (
            <SafeAreaProvider>
              <ThemedApp />
            </SafeAreaProvider>
          )}
        </PopupContextProvider>
      </QueryClientProvider>
    </Provider>
  )
}
