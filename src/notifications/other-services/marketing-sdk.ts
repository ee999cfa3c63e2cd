import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {shorten} from '#/notifications/service/shorten'
import {getMarketingSdk, type MarketingSdk} from '#/platform/marketing-sdk'

type Attributes = Record<string, string>

const isLocalyticsPushNotificationsEnabled = () => config.localytics?.pushNotificationsEnabled ?? false
const isLocalyticsInAppMessageEnabled = () => config.localytics?.inAppMessageEnabled ?? false
const isAnalyticsEnabled = () => config.localytics?.analyticsEnabled ?? false

interface LogMessages {
  done: string
  /** Completes the log message "Localytics is not available, cannot …". */
  purpose: string
  failed: string
  data?: Record<string, unknown>
}

function callSdk(callMethod: (sdk: MarketingSdk) => void, {done, purpose, failed, data}: LogMessages, isAllowed = true) {
  const sdk = getMarketingSdk()
  if (!sdk || !isAllowed) return FileLog.error(`Localytics is not available, cannot ${purpose}`)
  try {
    callMethod(sdk)
    FileLog.log(done, data)
  } catch (error) {
    FileLog.error(`Error ${failed}`, data, error)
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
      done: 'Device token sent to Localytics',
      purpose: 'send device token',
      failed: 'sending device token to Localytics',
      data: {value: shorten(deviceToken)},
    })
  },

  setProfileAttributes(value: unknown, name?: string) {
    if (!name || !isLocalyticsPushNotificationsEnabled() || !config.topicBasedPushNotification.isEnabled) return
    const attribute = {name, value, scope: 'app' as const}
    callSdk(sdk => sdk.setProfileAttribute(attribute), {
      done: 'Profile attribute set in Localytics',
      purpose: 'set profile attributes',
      failed: 'setting profile attributes in Localytics',
      data: attribute,
    })
  },

  triggerInappMessage(triggerName: string, attributes?: Attributes) {
    if (!isLocalyticsInAppMessageEnabled()) return
    callSdk(sdk => sdk.triggerInAppMessage({triggerName, attributes}), {
      done: 'In-app message triggered in Localytics',
      purpose: 'trigger in-app message',
      failed: 'triggering in-app message in Localytics',
      data: {triggerName, attributes},
    })
  },

  tagEvent(name: string, attributes?: Attributes) {
    const logMessages = {done: 'Event tagged in Localytics', purpose: 'tag event', failed: 'tagging event in Localytics'}
    callSdk(sdk => sdk.tagEvent({name, attributes}), {...logMessages, data: {name, attributes}}, isAnalyticsEnabled())
  },

  setCustomDimensions(dimension: number, value: string) {
    const logMessages = {
      done: 'Custom dimension set in Localytics',
      purpose: 'set custom dimensions',
      failed: 'setting custom dimensions in Localytics',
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
