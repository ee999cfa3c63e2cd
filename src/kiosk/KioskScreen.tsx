import {type ParamListBase, useFocusEffect} from '@react-navigation/native'
import type {NativeStackScreenProps} from '@react-navigation/native-stack'
import {useCallback} from 'react'
import {View} from 'react-native'
import {useSelector} from 'react-redux'

import {useLoadInterstitialsOnKiosk} from '#/advertising/loading/use-load-interstitials-on-kiosk'
import {selectMainPublication} from '#/catalogue/publication-lists/list-selectors'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {isPartOfMore} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {useInAppMessageListener} from '#/notifications/in-app-messages/use-in-app-message-listener'
import {onBackButton} from '#/platform/back-button'

import {KioskHeader} from './header/KioskHeader'
import {KioskLayout} from './KioskLayout'
import {MainPublication} from './MainPublication'
import {selectAreListsMissing} from './missing-lists'
import {MissingLists} from './MissingLists'
import {PublicationCardLists} from './sliders/PublicationCardLists'

const sendOpenedHomeAnalyticsEvent = () => reportEvent(EAnalyticsEvent.OPENED_HOME, {screenName: EAppRouteName.KIOSK})

/** The home screen: the newest edition as a large card, and carousels with older and special editions. */
export function Kiosk({navigation}: NativeStackScreenProps<ParamListBase>) {
  const mainPublication = useSelector(selectMainPublication)
  const areListsMissing = useSelector(selectAreListsMissing)
  useFocusEffect(
    useCallback(() => {
      sendOpenedHomeAnalyticsEvent()
      const isInMoreTab = isPartOfMore(EAppRouteName.KIOSK)
      if (!isInMoreTab) return
      const navigateToMore = () => {
        navigation.navigate(EAppRouteName.MORE)
        return true
      }
      return onBackButton(navigateToMore)
    }, [navigation]),
  )
  useLoadInterstitialsOnKiosk()
  useInAppMessageListener()
  return (
    <View style={{flex: 1}}>
      <KioskHeader />
      {areListsMissing ? (
        <MissingLists />
      ) : (
        <KioskLayout
          primary={
            mainPublication && config.kiosk.showMainPublicationComponent && <MainPublication publication={mainPublication} />
          }
          secondary={<PublicationCardLists />}
        />
      )}
    </View>
  )
}
