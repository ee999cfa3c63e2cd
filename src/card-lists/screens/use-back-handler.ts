import {useNavigation} from '@react-navigation/native'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'

interface EventParameters {
  screenName: string
  rootScreenName?: string
}

/** Returns the handler of the header's back button. The hardware back button does the same. */
export function useBackHandler(eventParameters: EventParameters) {
  const navigation = useNavigation()
  const goBack = () => {
    reportEvent(EAnalyticsEvent.CLICKED_CARDLISTS_BACK, {...eventParameters})
    navigation.goBack()
    return true
  }
  useHardwareBack(goBack)
  return goBack
}
