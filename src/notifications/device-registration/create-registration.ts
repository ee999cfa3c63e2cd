import type {DeviceRegistration} from '#/backend/device-registration'
import {isIos} from '#/core/device/device-info'
import {getDeviceReference} from '#/core/logging/device-reference'
import {EPushNotificationTokenType} from '#/notifications/messages/payload-enums'
import {pushMessaging} from '#/platform/push-messaging'

export interface RegistrationData {
  userId: number
  isSessionLoading: boolean
  showNotifications: boolean
  isPermitted: boolean
  allowNewsStandNotifications: boolean
  topics: string[]
  fcmToken: string
  apnsToken: string
}

const {FCM, APNS} = EPushNotificationTokenType

/** Returns undefined if a required push token is missing. */
function getProviders({topics, fcmToken, apnsToken}: RegistrationData): DeviceRegistration['providers'] | undefined {
  if (!pushMessaging.hasTopics) return apnsToken ? [{providerType: APNS, pushToken: apnsToken, optins: topics}] : undefined
  if (!fcmToken || (isIos() && !apnsToken)) return undefined
  const fcmProvider = {providerType: FCM, pushToken: fcmToken, optins: topics}
  return isIos() ? [fcmProvider, {providerType: APNS, pushToken: apnsToken, optins: []}] : [fcmProvider]
}

/** Returns the data for registering the device with the backend, or undefined if required data are missing. */
export function createRegistration(data: RegistrationData): DeviceRegistration | undefined {
  const providers = data.isSessionLoading ? undefined : getProviders(data)
  if (!providers) return undefined
  return {
    userId: data.userId,
    allowTextNotifications: data.showNotifications && data.isPermitted,
    allowNewsStandNotifications: data.allowNewsStandNotifications,
    deviceReference: getDeviceReference(),
    providers,
  }
}
