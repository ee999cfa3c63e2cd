import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {shorten} from '#/notifications/service/shorten'
import {getMarketingSdk, type MarketingSdk} from '#/platform/marketing-sdk'

type Attributes = Record<string, string>

const isLocalyticsPushNotificationsEnabled = () => config.localytics?.pushNotificationsEnabled ?? false
const isLocalyticsInAppMessageEnabled = () => config.localytics?.inAppMessageEnabled ?? false
const isAnalyticsEnabled = () => config.localytics?.analyticsEnabled ?? false

interface LogMessages {
  success: string
  unavailable: string
  failure: string
  data?: Record<string, unknown>
}

/** Calls the marketing SDK. It is unavailable if the app doesn't contain it or if the configuration disables this function. */
function callSdk(callMethod: (sdk: MarketingSdk) => void, messages: LogMessages, isEnabled = true) {
  const sdk = getMarketingSdk()
  if (!sdk || !isEnabled) return FileLog.error(messages.unavailable)
  try {
    callMethod(sdk)
    FileLog.log(messages.success, messages.data)
  } catch (error) {
    FileLog.error(messages.failure, messages.data, error)
  }
}

/** Sends tokens, topics and events to the marketing SDK, if it is enabled in the configuration. Never throws. */
export const LocalyticsService = {
  registerPush() {
    if (!isLocalyticsPushNotificationsEnabled()) return
    try {
      getMarketingSdk()?.registerPush()
      FileLog.log('Localytics Android push registration called')
    } catch (error) {
      FileLog.error('Error calling Localytics registerPush', undefined, error)
    }
  },

  sendDeviceTokenToLocalytics(deviceToken: string) {
    if (!isLocalyticsPushNotificationsEnabled()) return
    callSdk(sdk => sdk.setPushRegistrationId(deviceToken), {
      success: 'Device token sent to Localytics',
      unavailable: 'Localytics is not available, cannot send device token',
      failure: 'Error sending device token to Localytics',
      data: {value: shorten(deviceToken)},
    })
  },

  setProfileAttributes(value: unknown, name?: string) {
    if (!name || !isLocalyticsPushNotificationsEnabled() || !config.topicBasedPushNotification.isEnabled) return
    const attribute = {name, value, scope: 'app' as const}
    callSdk(sdk => sdk.setProfileAttribute(attribute), {
      success: 'Profile attribute set in Localytics',
      unavailable: 'Localytics is not available, cannot set profile attributes',
      failure: 'Error setting profile attributes in Localytics',
      data: attribute,
    })
  },

  triggerInappMessage(triggerName: string, attributes?: Attributes) {
    if (!isLocalyticsInAppMessageEnabled()) return
    callSdk(sdk => sdk.triggerInAppMessage({triggerName, attributes}), {
      success: 'In-app message triggered in Localytics',
      unavailable: 'Localytics is not available, cannot trigger in-app message',
      failure: 'Error triggering in-app message in Localytics',
      data: {triggerName, attributes},
    })
  },

  tagEvent(name: string, attributes?: Attributes) {
    const logMessages = {
      success: 'Event tagged in Localytics',
      unavailable: 'Localytics is not available, cannot tag event',
      failure: 'Error tagging event in Localytics',
    }
    callSdk(sdk => sdk.tagEvent({name, attributes}), {...logMessages, data: {name, attributes}}, isAnalyticsEnabled())
  },

  setCustomDimensions(dimension: number, value: string) {
    const logMessages = {
      success: 'Custom dimension set in Localytics',
      unavailable: 'Localytics is not available, cannot set custom dimensions',
      failure: 'Error setting custom dimensions in Localytics',
    }
    callSdk(sdk => sdk.setCustomDimension({dimension, value}), {...logMessages, data: {dimension, value}}, isAnalyticsEnabled())
  },

  setOptedOut(optedOut: boolean) {
    const sdk = getMarketingSdk()
    if (!sdk) return FileLog.info('Localytics is not available, cannot set opted out')
    try {
      sdk.setOptedOut(optedOut)
    } catch (error) {
      FileLog.error('Error setting opted out in Localytics', {optedOut}, error)
    }
  },
}
