import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectDoubleTapToClose, setDoubleTapToClose} from '#/core/settings/reader-settings'
import {preferredReadingFormatSettingsAvailable} from '#/core/settings/reading-format-choice'
import {supportsThemeSwitching} from '#/core/settings/theme-preference'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {ToggleItem} from '#/ui/list/ToggleItem'

import {FontSlider} from './FontSlider'
import {LandscapeReadingFormat, landscapeReadingModeSettingsAvailable} from './LandscapeReadingFormat'
import {PreferredTheme} from './PreferredTheme'
import {StoredReadingFormat} from './StoredReadingFormat'

const getText = (name: string) => t(`settings.display.content.${name}`)

/** Settings for the theme, the reading format and the text size. */
export default function DisplaySettings() {
  const {bottom: paddingBottom} = useSafeAreaInsets()
  useOpeningEvent(EAnalyticsEvent.OPENED_DISPLAY_SETTINGS)
  return (
    <ScrollWrap contentContainerStyle={{paddingBottom}}>
      {supportsThemeSwitching && (
        <SettingsSection title={getText('preferredTheme.title')}>
          <PreferredTheme />
        </SettingsSection>
      )}
      {preferredReadingFormatSettingsAvailable() && (
        <SettingsSection title={getText('preferredReadingFormat.title')}>
          <StoredReadingFormat />
        </SettingsSection>
      )}
      {landscapeReadingModeSettingsAvailable() && (
        <SettingsSection title={getText('landscapeReading.title')}>
          <LandscapeReadingFormat />
        </SettingsSection>
      )}
      {config.articleViewer.doubleTapToClose && (
        <SettingsSection>
          <DoubleTapToClose />
        </SettingsSection>
      )}
      <SettingsSection title={getText('textSize.title')}>
        <FontSlider showPreview description={getText('textSize.description')} />
      </SettingsSection>
    </ScrollWrap>
  )
}

function DoubleTapToClose() {
  const isOn = useSelector(selectDoubleTapToClose)
  const toggle = (doubleTapToClose: boolean) => {
    reportEvent(EAnalyticsEvent.DOUBLE_TAP_TO_CLOSE_TOGGLED, {doubleTapToClose})
    void Store.dispatch(setDoubleTapToClose(doubleTapToClose))
  }
  return (
    <ToggleItem
      label={getText('doubleTapToClose.title')}
      description={getText('doubleTapToClose.description')}
      value={isOn}
      onValueChange={toggle}
    />
  )
}
