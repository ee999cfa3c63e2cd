import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectPurging, setPurging} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {transformCountToDays} from '#/i18n/dates'
import {t} from '#/i18n/translate'
import {SelectionList} from '#/ui/list/SelectionList'

const options = config.settings.editionRetentionOptions

/** Selects how long downloaded editions are kept. */
export function Retention() {
  const purging = useSelector(selectPurging)
  const selectedIndex = purging.isPurgeByDate
    ? options.findIndex(({period, count}) => transformCountToDays(period, count) === purging.days)
    : -1
  const choose = (index: number) => {
    const {period, count} = options[index]!
    reportEvent(EAnalyticsEvent.UPDATED_KEEP_EDITIONS_SETTINGS, {selection: `${count} ${period}`})
    void Store.dispatch(setPurging({...purging, days: transformCountToDays(period, count)}))
  }
  return (
    <SelectionList
      aria-label={t('settings.editions.content.keepEditions')}
      testID="Retention"
      items={options.map(({period, count}) => ({
        key: `duration-${period}-${count}`,
        value: t(`settings.editions.content.duration.${period}`, {count}),
      }))}
      selectedIndex={selectedIndex}
      onValueChanged={choose}
    />
  )
}
