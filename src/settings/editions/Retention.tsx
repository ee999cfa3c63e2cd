import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectPurging, setPurging} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {transformCountToDays} from '#/i18n/dates'
import {t} from '#/i18n/translate'
import {SelectionList} from '#/ui/list/SelectionList'

const retentionOptions = config.settings.editionRetentionOptions

/** Selects how long downloaded editions are kept. */
export function Retention() {
  const purgeSettings = useSelector(selectPurging)
  // No option is selected if editions aren't deleted by date.
  const selectedIndex = purgeSettings.isPurgeByDate
    ? retentionOptions.findIndex(({period, count}) => transformCountToDays(period, count) === purgeSettings.days)
    : -1
  const selectRetention = (index: number) => {
    const {period, count} = retentionOptions[index]!
    reportEvent(EAnalyticsEvent.UPDATED_KEEP_EDITIONS_SETTINGS, {selection: `${count} ${period}`})
    void Store.dispatch(setPurging({...purgeSettings, days: transformCountToDays(period, count)}))
  }
  return (
    <SelectionList
      aria-label={t('settings.editions.content.keepEditions')}
      testID="Retention"
      items={retentionOptions.map(({period, count}) => ({
        key: `duration-${period}-${count}`,
        value: t(`settings.editions.content.duration.${period}`, {count}),
      }))}
      selectedIndex={selectedIndex}
      onValueChanged={selectRetention}
    />
  )
}
