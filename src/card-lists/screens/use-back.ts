import {useNavigation} from '@react-navigation/native'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'

interface Place {
  screenName: string
  rootScreenName?: string
}

/** The way back from a screen above the card lists; the device's own button does the same. */
export function useBack(place: Place) {
  const navigation = useNavigation()
  const goBack = () => {
    reportEvent(EAnalyticsEvent.CLICKED_CARDLISTS_BACK, {...place})
    navigation.goBack()
    return true
  }
  useHardwareBack(goBack)
  return goBack
}
