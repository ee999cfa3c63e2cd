import {useEffect, useState} from 'react'
import {useDispatch} from 'react-redux'

import {openIdConnectAuthentication} from '#/backend/login/start-login'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {browserOpener} from '#/core/navigation/browser-opener'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'

const {externalAuth, account} = config
const usesLoginPages = Boolean(externalAuth.signUpEnabled && externalAuth.signUpLinkLocations.signInForm)

/**
 * Returns the function that opens the sign-up page. Undefined if the app has no sign-up page, or until the remote configuration
 * is loaded.
 */
export function useSignUp() {
  const dispatch = useDispatch()
  const [address, setAddress] = useState<string>()
  const [isKnown, setKnown] = useState(false)

  useEffect(() => {
    void RemoteConfigService.getManageAccountUrl().then(url => {
      setAddress(url || account.manageAccount?.direct)
      setKnown(true)
    })
  }, [])

  const hasAccountPage = Boolean(address && account.manageAccount?.signUpLinkLocations?.signInForm)
  if (!isKnown || !(usesLoginPages || hasAccountPage)) return undefined
  return () => {
    reportEvent(EAnalyticsEvent.CLICKED_MANAGE_SIGNUP)
    if (usesLoginPages) return void dispatch(openIdConnectAuthentication('SIGN_UP'))
    if (!address) return
    if (account.manageAccount?.openSignUpLinkInWebview) navigate(EAppRouteName.WEBVIEW, {url: address})
    else void browserOpener.openAuthBrowser(address, '')
  }
}
