import {PLATFORM_NAME, PLATFORM_VERSION} from '#/core/constants'
import {isInternetAccessible} from '#/core/device/connection-info'
import {getDeviceFamily, isIos} from '#/core/device/device-info'
import {FileLog} from '#/core/file-log/file-log'
import {buildSettings} from '#/platform/build-settings'
import {device} from '#/platform/device'

import {getDeviceReference} from './device-reference'
import {updateLoggerInjectables} from './injectables'
import {updateLoggerConfig} from './logger-config'
import {getStartConfig} from './static-configs'

/** Call this first when the app starts. `getSubscriptionId` returns 0 if the user is logged out. */
export function setupLogging(getSubscriptionId: () => number) {
  setupLoggerInjectables(getSubscriptionId)
  void updateLoggerConfig({newConfig: getStartConfig(typeof __DEV__ !== 'undefined' && __DEV__)})
}

function setupLoggerInjectables(getSubscriptionId: () => number) {
  // In log entries, "brand" is the publisher and "brandProduct" is the newspaper.
  const getProductInfo = () => ({
    brand: buildSettings.CLIENT.toUpperCase(),
    brandProduct: buildSettings.BRAND.toUpperCase(),
    subscriptionId: getSubscriptionId(),
    platformVersion: PLATFORM_VERSION,
    deviceType: getDeviceFamily(),
    deviceUniqueId: getDeviceReference(),
  })
  updateLoggerInjectables({
    batchSize: 1,
    backupLogger: {log: (message, error) => FileLog.warning(message, undefined, error)},
    isInternetAccessible,
    getOrbelInfo: getProductInfo,
    getDeviceInfo: () => ({
      os: {
        platform: device.modelId,
        family: device.system,
        version: device.systemVersion,
        kernel: isIos() ? 'iOS' : 'Android',
      },
      brand: device.brand,
      model: device.model,
      agent: {
        type: PLATFORM_NAME,
        name: device.bundleId,
        version: device.appVersion || 'unknown',
        build: {original: PLATFORM_VERSION},
      },
    }),
  })
}
