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
const hasSignUpOnLoginPages = Boolean(externalAuth.signUpEnabled && externalAuth.signUpLinkLocations.signInForm)

/**
 * Returns the function that opens the sign-up page. Undefined if the app has no sign-up page, or until the remote configuration
 * is loaded.
 */
export function useSignUp() {
  const dispatch = useDispatch()
  const [accountUrl, setAccountUrl] = useState<string>()
  const [isLoaded, setIsLoaded] = useState(false)

  useEffect(() => {
    void RemoteConfigService.getManageAccountUrl().then(remoteUrl => {
      const defaultUrl = account.manageAccount?.direct
      setAccountUrl(remoteUrl || defaultUrl)
      setIsLoaded(true)
    })
  }, [])

  const hasSignUpOnAccountPage = Boolean(accountUrl && account.manageAccount?.signUpLinkLocations?.signInForm)
  if (!isLoaded || !(hasSignUpOnLoginPages || hasSignUpOnAccountPage)) return undefined
  return () => {
    reportEvent(EAnalyticsEvent.CLICKED_MANAGE_SIGNUP)
    if (hasSignUpOnLoginPages) return void dispatch(openIdConnectAuthentication('SIGN_UP'))
    if (!accountUrl) return
    if (account.manageAccount?.openSignUpLinkInWebview) navigate(EAppRouteName.WEBVIEW, {url: accountUrl})
    else void browserOpener.openAuthBrowser(accountUrl, /* redirectUrl */ '')
  }
}
