import {useEffect} from 'react'
import {useSelector} from 'react-redux'

import {selectRegionCode} from '#/backend/user/user-selectors'
import {EPlatformOnboardingItemName as Page} from '#/core/config/groups/introductions'
import {reportFailure} from '#/core/failures/report-failure'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {checkDeviceSettingsPermissionForNotifications, getNotificationsPermissionStatus} from '#/notifications/service/permission'
import {initNotifications} from '#/notifications/service/set-up'

import {didFinishOnboardingFlow} from './app-navigation-slice'
import {getOnboardingItemNames} from './items'

/**
 * Whether to request the permission for notifications at launch. Unnecessary if an onboarding page requests it, or if the user
 * has already completed an onboarding.
 */
function shouldRequestPermission(hasFinishedOnboarding: boolean) {
  const pages = getOnboardingItemNames()
  const isRequestedByPage = pages.includes(Page.NOTIFICATION_OS_SETTINGS) || pages.includes(Page.NOTIFICATION_SETTINGS)
  // If the app has no onboarding, `hasFinishedOnboarding` is true from the start.
  const hasCompletedPages = hasFinishedOnboarding && pages.length > 0
  return !isRequestedByPage && !hasCompletedPages
}

async function setUpNotifications(hasFinishedOnboarding: boolean) {
  const isOnboarding = !hasFinishedOnboarding
  await checkDeviceSettingsPermissionForNotifications(isOnboarding)
  if (shouldRequestPermission(hasFinishedOnboarding)) {
    const status = await getNotificationsPermissionStatus().catch(error =>
      reportFailure('Failed to request the notification permission', error),
    )
    CleverPushService.setSubscriptionStatus(status === 'granted')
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
