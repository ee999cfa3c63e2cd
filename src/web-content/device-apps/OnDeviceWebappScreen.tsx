import {useFocusEffect, useRoute} from '@react-navigation/native'
import {useCallback} from 'react'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useSelector} from 'react-redux'

import {isAndroid15Plus} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectEngineCustomUrlHeader as selectIsUpdateFormVisible} from '#/core/settings/developer-settings-selectors'
import {useInAppMessageListener} from '#/notifications/in-app-messages/use-in-app-message-listener'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {useIsTabBarVisible} from '#/ui/navigation/use-is-tab-bar-visible'
import type {WebModuleParams} from '#/web-content/module/module-params'
import {useModuleContext} from '#/web-content/module/use-module-context'

import {DebugEngineUpdateForm} from './DebugEngineUpdateForm'
import {EnginePage} from './EnginePage'
import {EnginePlaceholder} from './EnginePlaceholder'
import {useEngineSession} from './use-session'

/** The screen of a module whose web app ("engine") is stored on the device and also works offline. */
export default function OnDeviceWebappScreen() {
  const {moduleKey = '', title} = (useRoute().params ?? {}) as WebModuleParams
  const {openedBy, name} = useModuleContext()
  const {top, bottom} = useSafeAreaInsets()
  const isTabBarVisible = useIsTabBarVisible()
  const isUpdateFormVisible = useSelector(selectIsUpdateFormVisible)
  const {sessionKey, activeVersion} = useEngineSession()
  useInAppMessageListener()
  useFocusEffect(
    useCallback(() => {
      const moduleContext = {openedBy, name}
      const parameters = {externalWebContentModule: moduleKey, type: 'onDeviceWebApp', moduleContext}
      reportEvent(EAnalyticsEvent.OPENED_EXTERNAL_WEB_CONTENT, parameters)
    }, [moduleKey, openedBy, name]),
  )
  // Android 15 and later always draw the app behind the navigation bar.
  const paddingBottom = isAndroid15Plus() && !isTabBarVisible ? bottom : 0
  return (
    <FlexViewWithBackground style={{paddingTop: top, paddingBottom}}>
      {isUpdateFormVisible && <DebugEngineUpdateForm key={`form-${moduleKey}`} moduleKey={moduleKey} />}
      {sessionKey && activeVersion?.downloadStage === 'done' ? (
        <EnginePage key={sessionKey} moduleKey={moduleKey} title={title} uri={`file://${activeVersion.sourceUrl}`} />
      ) : (
        <EnginePlaceholder />
      )}
    </FlexViewWithBackground>
  )
}
