import {useFocusEffect, useRoute} from '@react-navigation/native'
import {useCallback, useRef} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {useInAppMessageListener} from '#/notifications/in-app-messages/use-in-app-message-listener'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {FlexViewWithBackground} from '#/ui/layout/wraps'

import {ExternalWebContent} from './ExternalWebContent'
import {EWCBackButton} from './EWCBackButton'
import {isOverlayModule, type WebModuleParams} from './module-params'
import {useModuleContext} from './use-module-context'

/** The screen of every tab that displays a website. */
export default function ExternalWebContentScreen() {
  const route = useRoute()
  const {moduleKey = EExternalWebContentModule.DEFAULT, header, title} = (route.params ?? {}) as WebModuleParams
  const {openedBy, name} = useModuleContext()
  const {top, bottom} = useSafeAreaInsets()
  const contentRef = useRef<View>(null)
  useInAppMessageListener()
  useFocusEffect(
    useCallback(() => {
      const parameters = {externalWebContentModule: moduleKey, moduleContext: {openedBy, name}}
      reportEvent(EAnalyticsEvent.OPENED_EXTERNAL_WEB_CONTENT, parameters)
    }, [moduleKey, openedBy, name]),
  )
  return (
    <FlexViewWithBackground>
      {header && <ScreenHeader title={title} left={<EWCBackButton moduleKey={moduleKey} />} />}
      <View
        ref={contentRef}
        role="group"
        aria-label={title}
        style={{flex: 1, paddingTop: header ? 0 : top, paddingBottom: isOverlayModule(route) ? bottom : 0}}
      >
        <ExternalWebContent key={moduleKey} moduleKey={moduleKey} container={contentRef} />
      </View>
    </FlexViewWithBackground>
  )
}
