import {useSelector} from 'react-redux'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectDeviceSettingsPushNotificationsEnabled} from '#/core/settings/push-notification-state'
import {t} from '#/i18n/translate'
import {checkDeviceSettingsPermissionForNotifications} from '#/notifications/service/permission'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {ToggleItem} from '#/ui/list/ToggleItem'
import {useWillFocus} from '#/ui/navigation/screen-lifecycle'
import {InlineLink} from '#/ui/text/InlineLink'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'
import {openDeviceSettings} from '#/ui/widgets/open-device-settings'

import {useNotificationPreferences} from './notification-preferences'

const getText = (name: string) => t(`settings.notificationPreference.${name}`)

/** Lets the user turn all notifications on or off. */
export default function NotificationPreferenceSettings() {
  const styles = useStyles()
  const {showNotifications, setShowNotifications} = useNotificationPreferences()
  const isPermitted = useSelector(selectDeviceSettingsPushNotificationsEnabled)
  useWillFocus(() => {
    void checkDeviceSettingsPermissionForNotifications()
    reportEvent(EAnalyticsEvent.OPENED_NOTIFICATION_PREFERENCE_SETTINGS)
  })
  return (
    <ScrollWrap>
      {!isPermitted && (
        <StyledText style={styles.warning}>
          {getText('permissionsWarning.title')}{' '}
          <InlineLink onPress={() => void openDeviceSettings()}>{getText('permissionsWarning.content')}</InlineLink>
        </StyledText>
      )}
      <SettingsSection>
        <ToggleItem
          label={getText('content.enable')}
          description={getText('content.description')}
          value={showNotifications}
          onValueChange={setShowNotifications}
          disabled={!isPermitted}
        />
      </SettingsSection>
    </ScrollWrap>
  )
}

const useStyles = makeStyles(({margins, fontSizes, lineHeights}) => ({
  warning: {margin: margins.m, fontSize: fontSizes.s, lineHeight: lineHeights.m},
}))
