import type {DeviceRegistration} from '#/backend/device-registration'
import {isIos} from '#/core/device/device-info'
import {getDeviceReference} from '#/core/logging/device-reference'
import {EPushNotificationTokenType} from '#/notifications/messages/payload-enums'
import {pushMessaging} from '#/platform/push-messaging'

export interface RegistrationFacts {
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
function getProviders({topics, fcmToken, apnsToken}: RegistrationFacts): DeviceRegistration['providers'] | undefined {
  if (!pushMessaging.hasTopics) return apnsToken ? [{providerType: APNS, pushToken: apnsToken, optins: topics}] : undefined
  if (!fcmToken || (isIos() && !apnsToken)) return undefined
  const fcm = {providerType: FCM, pushToken: fcmToken, optins: topics}
  return isIos() ? [fcm, {providerType: APNS, pushToken: apnsToken, optins: []}] : [fcm]
}

/** Returns the data for registering the device with the backend, or undefined if required data are missing. */
export function createRegistration(facts: RegistrationFacts): DeviceRegistration | undefined {
  const providers = facts.isSessionLoading ? undefined : getProviders(facts)
  return (
    providers && {
      userId: facts.userId,
      allowTextNotifications: facts.showNotifications && facts.isPermitted,
      allowNewsStandNotifications: facts.allowNewsStandNotifications,
      deviceReference: getDeviceReference(),
      providers,
    }
  )
}
