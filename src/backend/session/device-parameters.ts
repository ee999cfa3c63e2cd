import {getDeviceFamily, isIos} from '#/core/device/device-info'
import {getDeviceReference} from '#/core/logging/device-reference'
import {device} from '#/platform/device'

/** Device data that most requests to the session service contain. */
export const getGeneralPostParameters = () => ({
  brand: device.brand,
  device: getDeviceFamily(),
  deviceReference: getDeviceReference(),
  model: isIos() ? device.modelId : device.model,
  osVersion: device.systemVersion,
  version: device.appVersion,
})
