import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native'
import type {Action} from '@reduxjs/toolkit'
import {useEffect, useEffectEvent, useRef} from 'react'
import {View} from 'react-native'
import {useDispatch, useSelector} from 'react-redux'

import {authorizationCallback} from '#/backend/login/start-login'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {isTablet} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {Login} from './Login'
import {PhoneLayout, TabletLayout} from './login-layouts'

/**
 * `successCallbackPayload` is the action to dispatch after the login. The params are undefined if a link from outside the app
 * opened the screen.
 */
type Params = {Login: {successCallbackPayload?: Action} | undefined}

/** Closes itself once the user is logged in. */
export default function LoginScreen() {
  const {goBack} = useNavigation()
  useEndAfterLogin(goBack)
  const close = () => {
    reportEvent(EAnalyticsEvent.CLICKED_CLOSE_LOGIN)
    goBack()
  }
  const back = (
    <HeaderButton
      back
      label={t('login.nav.buttons.back.label')}
      aria-label={t('login.nav.buttons.back.aLabel')}
      onPress={close}
    />
  )
  const Layout = isTablet() ? TabletLayout : PhoneLayout
  return (
    <FlexViewWithBackground>
      <ScreenHeader title={t('login.content.login')} middle={<View />} left={back} />
      <Layout>
        <Login />
      </Layout>
    </FlexViewWithBackground>
  )
}

function useEndAfterLogin(goBack: () => void) {
  const dispatch = useDispatch()
  const waiting = useRoute<RouteProp<Params>>().params?.successCallbackPayload
  const isLoggedIn = useSelector(selectLoggedIn)
  const wasLoggedIn = useRef(isLoggedIn)
  const end = useEffectEvent(() => {
    if (typeof waiting === 'object') dispatch(authorizationCallback(waiting))
    goBack()
  })
  useEffect(() => {
    if (isLoggedIn && !wasLoggedIn.current) end()
    wasLoggedIn.current = isLoggedIn
  }, [isLoggedIn])
}
