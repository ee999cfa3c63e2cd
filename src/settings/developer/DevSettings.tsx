import {FlexView} from '#/ui/layout/wraps'
import {ListItemList, type ListItemSection} from '#/ui/list/ListItemList'

import {getActions} from './sections/actions'
import {useAnalyticsEngines} from './sections/analytics-engines'
import {useAppInfo} from './sections/app-info'
import {useConsent} from './sections/consent'
import {useDeviceWebApps} from './sections/device-web-apps'
import {useDownloadSettings} from './sections/download-settings'
import {getInAppNavigation} from './sections/in-app-navigation'
import {getLogging} from './sections/logging'
import {useNetwork} from './sections/network'
import {getAdvertisements} from './sections/advertisements'
import {useRemoteConfig} from './sections/remote-config'
import {useReplicaReader} from './sections/replica-reader'
import {useSurvey} from './sections/survey'
import {useTagManager} from './sections/tag-manager'
import {useWebContent} from './sections/web-content'

/** For those who develop or check a title. Ordinary readers have no way here. */
export default function DevSettings() {
  const sections = [
    useAppInfo(),
    useReplicaReader(),
    useDownloadSettings(),
    useRemoteConfig(),
    useWebContent(),
    useDeviceWebApps(),
    useNetwork(),
    useSurvey(),
    useAnalyticsEngines(),
    useTagManager(),
    getLogging(),
    getAdvertisements(),
    useConsent(),
    getActions(),
    getInAppNavigation(),
  ]
  return (
    <FlexView>
      <ListItemList useFlatList items={sections.filter((section): section is ListItemSection => !!section)} />
    </FlexView>
  )
}
