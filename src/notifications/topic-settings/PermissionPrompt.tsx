import {View} from 'react-native'

import {isAndroid} from '#/core/device/device-info'
import {t} from '#/i18n/translate'
import {CleverPushService} from '#/notifications/other-services/second-push-provider'
import {checkDeviceSettingsPermissionForNotifications, requestNotificationsPermission} from '#/notifications/service/permission'
import {initNotifications} from '#/notifications/service/set-up'
import {permissions} from '#/platform/permissions'
import {Button} from '#/ui/buttons/Button'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {openDeviceSettings} from '#/ui/widgets/open-device-settings'

/**
 * Requests the permission for notifications. If the user has permanently denied it, opens the system settings instead, because
 * the permission can only be changed there.
 */
async function requestPermission() {
  if ((await permissions.checkNotifications()).status === 'blocked') return openDeviceSettings()
  const status = await requestNotificationsPermission()
  if (status === 'granted') {
    CleverPushService.setSubscriptionStatus(true)
    await initNotifications()
  }
  // On Android, `checkNotifications()` never returns "blocked". Only a request does.
  if (status === 'blocked' && isAndroid()) await openDeviceSettings()
  // Copies the new permission to the Redux state, which hides the prompt if notifications are allowed.
  await checkDeviceSettingsPermissionForNotifications()
}

/** Asks the user to allow notifications, which all topics require. */
export function PermissionPrompt() {
  const styles = useStyles()
  return (
    <View style={styles.prompt}>
      <DefaultText text={t('settings.pushNotification.globalSettings.title')} style={styles.text} />
      <Button onPress={() => void requestPermission().catch(() => undefined)}>
        {t('settings.pushNotification.globalSettings.content')}
      </Button>
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}, componentSettings) => ({
  prompt: {
    width: '100%',
    maxWidth: componentSettings.components.button.maxWidth,
    alignSelf: 'center',
    alignItems: 'center',
    gap: margins.m,
    paddingTop: margins.l,
    paddingHorizontal: margins.m,
  },
  text: {textAlign: 'center', fontSize: fontSizes.m, lineHeight: lineHeights.m, color: tokens.ColorTextDefault},
}))
