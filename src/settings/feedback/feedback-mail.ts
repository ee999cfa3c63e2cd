import {format} from 'date-fns/format'

import {EPaymentMethod} from '#/backend/user/user-enums'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectPaymentMethod} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {getConnectionType} from '#/core/device/connection-info'
import {isAndroid} from '#/core/device/device-info'
import {getDeviceReference} from '#/core/logging/device-reference'
import {createEmail} from '#/core/mail/mail'
import {selectDeviceSettingsPushNotificationsEnabled, type WithPushNotification} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {device} from '#/platform/device'
import {getPreferredLocales} from '#/platform/locales'

interface FeedbackMail {
  subject?: string
  isLoggedIn: boolean
  subscriptionReference?: string
  recipient: string
  userEmail?: string
}

/** Opens a new email with data about the user, the app and the device. */
export async function createEmailWithDeviceStats(feedbackMail: FeedbackMail, onError?: (error: Error) => void) {
  const subject = [config.appName, device.appVersion, feedbackMail.subject].filter(Boolean).join(' - ')
  await createEmail(feedbackMail.recipient, subject, await createMailBody(feedbackMail), onError)
}

async function createMailBody({isLoggedIn, subscriptionReference, userEmail}: FeedbackMail) {
  return [
    t('feedbackService.emailPrompt'),
    '',
    '',
    '='.repeat(37),
    '',
    '/ User Information /',
    '',
    `  ${userEmail ? `- User Email: ${userEmail}` : ''}`,
    `  - User Status: ${isLoggedIn ? 'Logged in' : 'Not logged in'}`,
    `  - Type of Subscription: ${describeSubscription(isLoggedIn)}`,
    `  ${isLoggedIn ? `- Subscriber Number: ${subscriptionReference ?? ''}` : ''}`,
    `  - UUID: ${getDeviceReference()}`,
    '',
    '',
    '/ App /',
    '',
    `  - App: ${config.appName}`,
    `  - App Version: ${device.appVersion}`,
    `  ${isAndroid() ? `- Date Installed: ${format(await device.getFirstInstallTime(), 'yyyy-MM-dd HH:mm:ss')}` : ''}`,
    '',
    '/ Device /',
    `  - OS Version: ${isAndroid() ? 'Android' : 'iOS'} : ${device.systemVersion}`,
    `  - Device Model: ${device.modelId}`,
    `  - Notifications Permissions: ${areNotificationsEnabled() ? 'Yes' : 'No'}`,
    `  - Device Locale: ${getPreferredLocales()[0]?.languageTag ?? ''}`,
    `  - Network availability: ${getConnectionType()}`,
  ].join('\n')
}

function describeSubscription(isLoggedIn: boolean) {
  if (!isLoggedIn) return 'unauthenticated'
  const state = Store.getState<WithUserInfo>()
  return state && selectPaymentMethod(state) === EPaymentMethod.SUBSCRIPTION ? 'client subscription' : 'no subscription'
}

function areNotificationsEnabled() {
  const state = Store.getState<WithPushNotification>()
  return !!state && selectDeviceSettingsPushNotificationsEnabled(state)
}
