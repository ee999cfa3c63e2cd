/*
 * Preloads one ad unit with the native module and logs the start and the outcome, both with the
 * same identifying data.
 */
import {type AdRequest, EAdvertisementsProvider, isBannerAdConfig} from '#/advertising/configuration/advertisements.types'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AdvertisementsLogger} from '#/core/logging/typed-loggers'
import {nativeAds} from '#/platform/native-ads'

/**
 * Other requests than banners get their format id as a prefix: format `12` and unit `top` are
 * logged as `12__top`.
 */
const getCommonGAMLogData = (request: AdRequest) => ({
  adUnitRequest: isBannerAdConfig(request) ? request.adUnitId : `${request.formatId}__${request.adUnitId}`,
  interstitialProvider: EAdvertisementsProvider.GAM,
})

export async function preloadAdUnitWithLogging(request: AdRequest) {
  const startTime = Date.now()
  const logData = getCommonGAMLogData(request)
  // This is a function so that the duration is calculated when the outcome is logged, not at the
  // start.
  const getTimedLogData = () => ({...logData, durationMilliseconds: Date.now() - startTime})
  AdvertisementsLogger.debug({action: 'ADVERTISEMENT_LOAD_START', debugInfo: logData})
  try {
    await nativeAds.preloadAdUnit(request)
    AdvertisementsLogger.info({action: 'ADVERTISEMENT_LOAD_SUCCESS', debugInfo: getTimedLogData()})
  } catch (error) {
    AdvertisementsLogger.warn({
      action: 'ADVERTISEMENT_LOAD_FAILURE',
      message: 'Failed to preload ad',
      error: {...errorToLogEntry(error), debug: getTimedLogData()},
    })
    // Without this, the promise would resolve after a failure and callers would take the ad for
    // loaded.
    throw error
  }
}
