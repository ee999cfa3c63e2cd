import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useSelector} from 'react-redux'
import {useStore} from 'zustand'

import {cmpUserDataStore} from '#/advertising/consent/user-data-store'
import {useUserInfoStore} from '#/backend/user/user-info-store'
import {selectRegionCode, selectRegionDescription} from '#/backend/user/user-selectors'
import {audioPlayerInfo} from '#/core/audio/audio-player-info'
import {PLATFORM_VERSION} from '#/core/constants'
import {isIos, isTablet} from '#/core/device/device-info'
import {selectDeviceSettingsPushNotificationsEnabled} from '#/core/settings/push-notification-state'
import {selectFontScale} from '#/core/settings/reader-settings'
import {device} from '#/platform/device'

import type {WebviewContext} from './page-context.types'
import {useAccessTokens} from './use-access-tokens'

interface Options {
  /** Whether another part of the app, such as the tab bar, covers the bottom inset. The page can then ignore the inset. */
  coversBottomInset?: boolean
}

const readSystem = (): WebviewContext['system'] => ({
  platformVersion: PLATFORM_VERSION,
  appVersion: device.appVersion ?? '',
  isTablet: isTablet(),
  systemName: isIos() ? 'iOS' : 'Android',
  systemVersion: device.systemVersion,
  hasNotch: device.hasNotch,
  hasIsland: device.hasDynamicIsland,
  bundleId: device.bundleId,
})

/** Returns the context for a web view: data about the device, the user and the audio player. */
export function useWebviewContext(
  moduleKey?: string,
  {coversBottomInset: isBottomInsetCovered = true}: Options = {},
): WebviewContext {
  const {loggedIn, ...additionalInfo} = useUserInfoStore(({systemInfoStore}) => systemInfoStore)
  const analyticsInfo = useUserInfoStore(({analyticsInfoStore}) => analyticsInfoStore)
  const {cmpType, userData} = useStore(cmpUserDataStore)
  const audioPlayer = useStore(audioPlayerInfo)
  const {right, bottom, left} = useSafeAreaInsets()
  const tokens = useAccessTokens(moduleKey)
  const fontScale = useSelector(selectFontScale)
  const description = useSelector(selectRegionDescription)
  const regionCode = useSelector(selectRegionCode)
  const notificationsAllowed = useSelector(selectDeviceSettingsPushNotificationsEnabled)

  return {
    system: readSystem(),
    settings: {fontScale, region: {description, value: regionCode}, notificationsAllowed},
    user: {loggedIn: loggedIn === true, additionalInfo, analyticsInfo, ...tokens, cmpInfo: {cmpType, userData}},
    audioPlayer,
    // Only the insets that the page must keep free itself. The screen already adds the top one, and the tab bar may cover the
    // bottom one.
    safeAreaInsets: {top: 0, right, bottom: isBottomInsetCovered ? 0 : bottom, left},
  }
}
