/*
 * Collects details that identify the installation, such as version, user, device, build and push
 * tokens, and shows each as a row that can be copied. Values from the store update the section
 * when they change, while the others are read during rendering.
 */
import {useSelector} from 'react-redux'

import {getBaseUrl} from '#/backend/requests/backend-addresses'
import {selectUserId} from '#/backend/user/user-selectors'
import {BRANCH_NAME, COMMIT_HASH, PLATFORM_VERSION} from '#/core/constants'
import {isIos, isTablet} from '#/core/device/device-info'
import {getDeviceReference} from '#/core/logging/device-reference'
import {selectAPNSToken, selectFCMToken} from '#/core/settings/developer-settings-selectors'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {device} from '#/platform/device'
import {DevSettingsInfo} from '#/settings/developer/rows'
import {getText, formatYesOrNo} from '#/settings/developer/texts'
import {ListItem} from '#/ui/list/ListItem'
import type {ListItemSection} from '#/ui/list/ListItemList'

/**
 * The Hermes engine defines this global, so its presence tells which JavaScript engine runs the
 * app.
 */
const isOnHermes = 'HermesInternal' in globalThis

export function useAppInfoDevSettings(): ListItemSection {
  const userId = useSelector(selectUserId)
  // Read on each platform although it is displayed on iOS alone, because a hook must not be called
  // conditionally.
  const apnsToken = useSelector(selectAPNSToken)
  // This is not a subscription, so an ID that arrives later appears with the next render.
  const cleverPushSubscriptionId = CleverPushService.getSubscriptionId()
  // Each name is also the translation key of its label, and the order here is the display order.
  // Spreading `false` or an empty string adds no properties, which leaves out the rows that do not
  // apply.
  const appDetails: Record<string, string> = {
    version: device.appVersion,
    userId: String(userId),
    deviceId: getDeviceReference(),
    platform: PLATFORM_VERSION,
    branch: BRANCH_NAME,
    commitHash: COMMIT_HASH,
    apiUrl: getBaseUrl(),
    deviceType: isTablet() ? 'Tablet' : 'Phone',
    ...(isIos() && {apnsToken}),
    fcmToken: useSelector(selectFCMToken),
    ...(cleverPushSubscriptionId && {cleverPushSubscriptionId}),
  }
  return {
    title: getText('appinfo'),
    items: [
      <ListItem key="hermes" label="Hermes" value={formatYesOrNo(isOnHermes)} />,
      ...Object.entries(appDetails).map(([name, value]) => <DevSettingsInfo key={name} label={getText(name)} value={value} />),
    ],
  }
}
