/*
 * Composes the developer screen from section functions, which each return a title with list items,
 * or undefined if the section does not apply. Most of them are hooks that run inside this one
 * component, so their state and store subscriptions belong to it, and a change in one section
 * renders the whole screen again.
 */
import {FlexView} from '#/ui/layout/wraps'
import {ListItemList, type ListItemSection} from '#/ui/list/ListItemList'

import {useActionsDevSettings} from './sections/actions'
import {useAnalyticsEnginesDevSettings} from './sections/analytics-engines'
import {useAppInfoDevSettings} from './sections/app-info'
import {useCmpEnginesDevSettings} from './sections/consent'
import {useOnDeviceWebAppDevSettings} from './sections/device-web-apps'
import {useSettingsDevSettings} from './sections/download-settings'
import {useInAppNavigationDevSettings} from './sections/in-app-navigation'
import {getLoggingDevSettings} from './sections/logging'
import {useNetworkDevSettings} from './sections/network'
import {useAdvertisementDevSettings} from './sections/advertisements'
import {useRemoteConfigDevSettings} from './sections/remote-config'
import {useReplicaReaderDevSettings} from './sections/replica-reader'
import {useSurveyDevSettings} from './sections/survey'
import {useJentisDevSettings} from './sections/tag-manager'
import {useExternalWebContentDevSettings} from './sections/web-content'

/** Settings for developers and testers. Other users have no menu entry for them, and links to them are rejected. */
export default function DevSettings() {
  // The order here is the order on the screen. React needs the same hooks in the same order on
  // each render, so a section is left out by returning undefined and not by a condition around its
  // call.
  const sections = [
    useAppInfoDevSettings(),
    useReplicaReaderDevSettings(),
    useSettingsDevSettings(),
    useRemoteConfigDevSettings(),
    useExternalWebContentDevSettings(),
    useOnDeviceWebAppDevSettings(),
    useNetworkDevSettings(),
    useSurveyDevSettings(),
    useAnalyticsEnginesDevSettings(),
    useJentisDevSettings(),
    getLoggingDevSettings(),
    useAdvertisementDevSettings(),
    useCmpEnginesDevSettings(),
    useActionsDevSettings(),
    useInAppNavigationDevSettings(),
  ]
  // The filter drops undefined sections, such as the advertisements without their SDK, and narrows
  // the type for the list.
  return (
    <FlexView>
      <ListItemList useFlatList items={sections.filter((section): section is ListItemSection => !!section)} />
    </FlexView>
  )
}
