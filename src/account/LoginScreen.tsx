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
  useCloseAfterLogin(goBack)
  const close = () => {
    reportEvent(EAnalyticsEvent.CLICKED_CLOSE_LOGIN)
    goBack()
  }
  const backButton = (
    <HeaderButton
      back
      label={t('login.nav.buttons.back.label')}
      aria-label={t('login.nav.buttons.back.aLabel')}
      onPress={close}
    />
  )
  const Layout = isTablet() ? TabletLayout : PhoneLayout
  // The empty `middle` hides the title from view. Screen readers still read it.
  return (
    <FlexViewWithBackground>
      <ScreenHeader title={t('login.content.login')} middle={<View />} left={backButton} />
      <Layout>
        <Login />
      </Layout>
    </FlexViewWithBackground>
  )
}

function useCloseAfterLogin(goBack: () => void) {
  const dispatch = useDispatch()
  const actionAfterLogin = useRoute<RouteProp<Params>>().params?.successCallbackPayload
  const isLoggedIn = useSelector(selectLoggedIn)
  const wasLoggedIn = useRef(isLoggedIn)
  const finish = useEffectEvent(() => {
    // Links from outside the app can also pass this parameter, but only as a string. The handler of `authorizationCallback`
    // dispatches the action.
    if (typeof actionAfterLogin === 'object') dispatch(authorizationCallback(actionAfterLogin))
    goBack()
  })
  useEffect(() => {
    if (isLoggedIn && !wasLoggedIn.current) finish()
    wasLoggedIn.current = isLoggedIn
  }, [isLoggedIn])
}
