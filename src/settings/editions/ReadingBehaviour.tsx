import {useSelector} from 'react-redux'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectReadWhereLeftOff, setReadWhereLeftOff} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {SelectionList} from '#/ui/list/SelectionList'

const getText = (name: string) => t(`settings.editions.content.readingBehaviour.${name}`)

const behaviours = [
  {key: 'reading-behaviour-where-left-off', name: 'readWhereLeftOff', label: 'CONTINUE_READING', readsWhereLeftOff: true},
  {key: 'reading-behaviour-first-page', name: 'firstPage', label: 'RETURN_TO_PAGE_1', readsWhereLeftOff: false},
]

/** Selects whether an edition is opened on its first page or on the last page read. */
export function ReadingBehaviour() {
  const isWhereLeftOffSelected = useSelector(selectReadWhereLeftOff)
  const selectBehaviour = (index: number) => {
    const {label, readsWhereLeftOff} = behaviours[index]!
    void Store.dispatch(setReadWhereLeftOff(readsWhereLeftOff))
    reportEvent(EAnalyticsEvent.CHANGED_READING_BEHAVIOUR, {behaviour: label})
  }
  return (
    <SelectionList
      aria-label={getText('title')}
      testID="ReadingBehaviour"
      items={behaviours.map(({key, name}) => ({key, value: getText(name)}))}
      selectedIndex={behaviours.findIndex(({readsWhereLeftOff}) => readsWhereLeftOff === isWhereLeftOffSelected)}
      onValueChanged={selectBehaviour}
    />
  )
}
