import {useEffect, useState} from 'react'
import {useSelector} from 'react-redux'

import {stringifyError} from '#/core/failures/stringify-error'
import {AdvertisementsLogger} from '#/core/logging/typed-loggers'
import {selectIsDeveloper} from '#/core/settings/developer-user'
import {nativeAds} from '#/platform/native-ads'

interface GamState {
  /** If true, advertisements can be requested. */
  isInitialized: boolean
  initializationError?: string
}

/**
 * Initialises the native module of the ad manager (GAM). Every component that loads or displays its advertisements uses this
 * hook.
 */
export function useGamInitializer(): GamState {
  const [state, setState] = useState<GamState>({isInitialized: false})
  const isDeveloper = useSelector(selectIsDeveloper)
  useEffect(() => {
    nativeAds.initialize().then(
      () => setState({isInitialized: true}),
      error => setState({isInitialized: false, initializationError: stringifyError(error)}),
    )
  }, [])
  useEffect(() => {
    if (state.isInitialized && isDeveloper) nativeAds.registerAsTestDevice().catch(() => undefined)
  }, [state.isInitialized, isDeveloper])
  return state
}

export const logFailedInitialization = (message: string) =>
  AdvertisementsLogger.warn({
    action: 'ADVERTISEMENT_PROVIDER_INITIALIZATION_FAILED',
    error: {message, debug: {interstitialProvider: 'GAM'}},
  })
