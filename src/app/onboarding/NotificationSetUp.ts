import {useEffect} from 'react'
import {useSelector} from 'react-redux'

import {selectRegionCode} from '#/backend/user/user-selectors'
import {EPlatformOnboardingItemName as Page} from '#/core/config/groups/introductions'
import {selectDeviceSettingsPushNotificationsEnabled, type WithPushNotification} from '#/core/settings/push-notification-state'
import {Store} from '#/core/store/store'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {checkDeviceSettingsPermissionForNotifications} from '#/notifications/service/permission'
import {initNotifications} from '#/notifications/service/set-up'

import {didFinishOnboardingFlow} from './app-navigation-slice'
import {requestNotificationPermission} from './ask-for-notifications'
import {getOnboardingItemNames} from './items'

/**
 * Whether to request the permission for notifications now. If no onboarding page requests it, this happens when the onboarding
 * starts. Apps without an onboarding request it at each launch, but the user is only asked until they have answered.
 */
function shouldRequestPermission(hasFinishedOnboarding: boolean) {
  const pages = getOnboardingItemNames()
  const isRequestedByPage = pages.includes(Page.NOTIFICATION_OS_SETTINGS) || pages.includes(Page.NOTIFICATION_SETTINGS)
  // If the app has no onboarding, `hasFinishedOnboarding` is true from the start.
  const wasRequestedDuringOnboarding = hasFinishedOnboarding && pages.length > 0
  return !isRequestedByPage && !wasRequestedDuringOnboarding
}

async function setUpNotifications(hasFinishedOnboarding: boolean) {
  const isOnboarding = !hasFinishedOnboarding
  // Stores whether the system currently allows notifications. This doesn't ask the user.
  await checkDeviceSettingsPermissionForNotifications(isOnboarding)
  if (shouldRequestPermission(hasFinishedOnboarding)) {
    const isAllowed = (await requestNotificationPermission()) === 'granted'
    CleverPushService.setSubscriptionStatus(isAllowed)
    const wasAllowed = selectDeviceSettingsPushNotificationsEnabled(Store.getState<WithPushNotification>()!)
    // The user has just answered. On iPhones, the system's question doesn't count as leaving the app, so the answer wouldn't be stored
    // until they leave the app and return.
    if (isAllowed !== wasAllowed) await checkDeviceSettingsPermissionForNotifications(isOnboarding)
  }
  await initNotifications()
}

/** Sets up push notifications when mounted. Renders nothing. */
export default function NotificationSetUp() {
  const hasFinishedOnboarding = useSelector(didFinishOnboardingFlow)
  const region = useSelector(selectRegionCode)
  useEffect(() => void setUpNotifications(hasFinishedOnboarding), [hasFinishedOnboarding, region])
  return null
}
