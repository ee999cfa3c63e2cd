import {useSelector} from 'react-redux'

import {openSessionStart} from '#/backend/user/user-info-actions'
import {selectIsPreview, selectUserId} from '#/backend/user/user-selectors'
import {PLATFORM_VERSION} from '#/core/constants'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {sendDebugEmail} from '#/core/file-log/debug-mail'
import {getDeviceReference} from '#/core/logging/device-reference'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {device} from '#/platform/device'
import {SettingsItem} from '#/settings/rows/SettingsItem'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {useTripleTap} from '#/settings/rows/use-triple-tap'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'

const getText = (name: string) => t(`settings.about.content.${name}`)

/** Data about the app and the device that support staff may ask for. */
export default function AboutSettings() {
  const userId = useSelector(selectUserId)
  const isPreview = useSelector(selectIsPreview)
  const sendLogs = useTripleTap(() => void sendDebugEmail())
  const openNewSession = useTripleTap(() => void Store.dispatch(openSessionStart(/* forceFresh */ true)))
  useOpeningEvent(EAnalyticsEvent.OPENED_ABOUT_SETTINGS)
  // The rows with hidden actions don't react visibly to a press (`activeOpacity={1}`).
  return (
    <ScrollWrap>
      <SettingsSection title={getText('appinfo')}>
        <SettingsItem label={getText('userId')} value={String(userId)} />
        <SettingsItem label={getText('version')} value={device.appVersion} activeOpacity={1} onPress={sendLogs} />
        <SettingsItem label={getText('deviceId')} value={getDeviceReference()} activeOpacity={1} onPress={openNewSession} />
        <SettingsItem label={getText('platform')} value={PLATFORM_VERSION} noBottomSeparator={!isPreview} />
        {isPreview && <SettingsItem label={getText('preview')} value="true" noBottomSeparator />}
      </SettingsSection>
    </ScrollWrap>
  )
}
