import {useSelector} from 'react-redux'

import {getSurveyRateRead as loadReadingEvents} from '#/core/device-keys/reading-events'
import {setSurveyEvents} from '#/core/settings/developer-settings'
import {selectNumberOfSurveyEvents} from '#/core/settings/developer-settings-selectors'
import {createChangeHandler} from '#/settings/developer/create-change-handler'
import {DevSettingsInfo} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import {useAsyncValue} from '#/settings/developer/use-async-value'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {ListItemPicker} from '#/ui/list/ListItemPicker'

export function useSurveyDevSettings(): ListItemSection {
  const readingEvents = useAsyncValue(loadReadingEvents, {})
  // Added to the number of reading events, so that developers see the survey without reading many editions.
  const extraEvents = useSelector(selectNumberOfSurveyEvents)
  return {
    title: getText('surveySection'),
    items: [
      <DevSettingsInfo key="events" label="Available Events" value={String(Object.keys(readingEvents).length)} />,
      <ListItemPicker
        key="extra"
        label={getText('surveyEventsCount')}
        values={[1, 2, 3, 4, 5, 6, 7, 8, 9, 10]}
        selectedValue={extraEvents}
        onValueChange={createChangeHandler(setSurveyEvents)}
      />,
    ],
  }
}
