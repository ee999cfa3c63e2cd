import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native'
import {useEffect} from 'react'

import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {onBackButton} from '#/platform/back-button'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {ExtendedWebView} from './ExtendedWebView'
import {handleOpenWindow} from './open-window'

type Params = {Webview: {url: string; navTitle?: string}}

const openWindow = handleOpenWindow({screen: EAppRouteName.WEBVIEW})

/** A web page above everything else. Back leaves it, wherever the reader went in it. */
export default function WebviewScreen() {
  const {url, navTitle = ''} = useRoute<RouteProp<Params>>().params
  const {goBack} = useNavigation()
  useEffect(
    () =>
      onBackButton(() => {
        goBack()
        return true
      }),
    [goBack],
  )
  const back = (
    <HeaderButton
      back
      label={t('launch.nav.buttons.back.label')}
      aria-label={t('launch.nav.buttons.back.aLabel')}
      onPress={goBack}
    />
  )
  return (
    <FlexViewWithBackground>
      <ScreenHeader title={navTitle} left={back} />
      <ExtendedWebView uri={url} accessibilityLabel={navTitle} webviewDebuggingEnabled={false} onOpenWindow={openWindow} />
    </FlexViewWithBackground>
  )
}
