import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EReadingFormat, EReadingMode} from '#/core/config/reading-formats'
import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectLandscapeDualPageMode, setLandscapeDualPageMode} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {ReadingModeDualPage, ReadingModeSinglePage} from '#/ui/icons/icons'
import {ListItemRadioButtonsWithImage} from '#/ui/list/ListItemRadioButtonsWithImage'

const getText = (name: string) => t(`settings.display.content.landscapeReading.${name}`)

export const landscapeReadingModeSettingsAvailable = () =>
  isTablet() &&
  config.readingPreferences.allowLandscapeDualPageModeModifications &&
  config.readingFormat.availableFormats.includes(EReadingFormat.REPLICA)

/** Selects whether the reader shows one printed page or two side by side in landscape. */
export function LandscapeReadingFormat() {
  const isDualPageMode = useSelector(selectLandscapeDualPageMode)
  const selectPageMode = (dualPageModeEnabled: boolean) => {
    if (dualPageModeEnabled === isDualPageMode) return
    void Store.dispatch(setLandscapeDualPageMode(dualPageModeEnabled))
    reportEvent(EAnalyticsEvent.CHANGED_LANDSCAPE_DUAL_PAGE_MODE, {dualPageModeEnabled})
  }
  return (
    <ListItemRadioButtonsWithImage
      type={isTablet() ? 'rounded' : undefined}
      activeOpacity={1}
      description={getText('description')}
      buttons={[
        {
          id: EReadingMode.SINGLE_PAGE,
          title: getText('singlePage'),
          icon: <ReadingModeSinglePage />,
          isSelected: !isDualPageMode,
          onPress: () => selectPageMode(false),
          testId: 'LandscapeReadingFormat-Single',
        },
        {
          id: EReadingMode.DUAL_PAGE,
          title: getText('dualPage'),
          icon: <ReadingModeDualPage />,
          isSelected: isDualPageMode,
          onPress: () => selectPageMode(true),
          testId: 'LandscapeReadingFormat-Dual',
        },
      ]}
    />
  )
}
