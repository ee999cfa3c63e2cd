import {useEffect} from 'react'
import {useSelector} from 'react-redux'

import {selectIsDeveloper} from '#/backend/user/user-selectors'
import {setExternalWebContentRead} from '#/core/device-keys/reading-events'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {WebviewLogger} from '#/core/logging/typed-loggers'
import {
  selectCustomUrlHeader as selectHasUrlBar,
  selectExternalWebContentEnvironment,
  type WithDevSettings,
} from '#/core/settings/developer-settings-selectors'
import {startRatingAttempt} from '#/settings/feedback/start-rating-attempt'
import {useHardwareBack} from '#/ui/navigation/use-hardware-back'
import {isHome} from '#/web-content/addresses/sessions'

import {DeveloperUrlBar} from './DeveloperUrlBar'
import {useEWCGoBack} from './go-back'
import {ModulePage, type ModulePageProps} from './ModulePage'
import {useFirstValueForSession} from './use-first-value'
import {useExternalWebContentModules, useHomeUrl, useModifiedUrl} from './use-module-addresses'
import {useModuleSession} from './use-module-session'

/** Displays the current page of a module (a tab with a website). */
export function ExternalWebContent({moduleKey, container}: Pick<ModulePageProps, 'moduleKey' | 'container'>) {
  const isDeveloper = useSelector(selectIsDeveloper)
  const environmentKey = useSelector((state: WithDevSettings) => selectExternalWebContentEnvironment(state)(moduleKey))
  const hasUrlBar = useSelector(selectHasUrlBar)
  const environment = useExternalWebContentModules(isDeveloper, environmentKey, moduleKey)
  const homeUrl = useHomeUrl(environmentKey, moduleKey)
  const modifiedHomeUrl = useModifiedUrl(homeUrl)
  const session = useModuleSession(moduleKey, homeUrl)
  const startUrl = useFirstValueForSession(session?.sessionId, session?.currentUrl)
  const modifiedStartUrl = useModifiedUrl(startUrl)
  // `rootUrl` is the URL of the home page. If the session starts at another page, the home page is inserted into the history
  // before it. If the session starts at the home page, `rootUrl` must equal the start URL, so that the home page isn't inserted
  // before itself. `modifiedHomeUrl` may differ, because the newspaper's configuration can modify a URL differently on each call.
  const startsAtHome = !!startUrl && !!homeUrl && isHome(startUrl, homeUrl)
  const rootUrl = startsAtHome ? modifiedStartUrl : modifiedHomeUrl
  useHardwareBack(useEWCGoBack(moduleKey))
  useOpeningReports(startUrl)

  const isReady = session && modifiedStartUrl && homeUrl && rootUrl && environment !== undefined
  return (
    <>
      {hasUrlBar && <DeveloperUrlBar key={startUrl} moduleKey={moduleKey} url={startUrl} />}
      {isReady && (
        <ModulePage
          key={session.sessionId}
          moduleKey={moduleKey}
          container={container}
          session={session}
          uri={modifiedStartUrl}
          homeUrl={homeUrl}
          rootUrl={rootUrl}
          environment={environment}
        />
      )}
    </>
  )
}

function useOpeningReports(newUrl?: string) {
  // The app asks for a rating after the user has read something several times. Opening a website counts once a day.
  useEffect(() => void setExternalWebContentRead().then(startRatingAttempt), [])
  useEffect(() => {
    if (!newUrl) return
    reportEvent(EAnalyticsEvent.EXTERNAL_WEB_CONTENT_LOADED, {newUrl})
    const message = 'Opened external web content with new initial url'
    WebviewLogger.debug({action: 'DEEPLINK_OPEN_FLOW', message, debugInfo: {newUrl}})
  }, [newUrl])
}
