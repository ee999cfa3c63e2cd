import {useLayoutEffect, useState} from 'react'

import type {WebContentEnvironment} from '#/core/config/groups/web-content'
import {reportFailure} from '#/core/failures/report-failure'
import {findEnvironment} from '#/web-content/addresses/module-environments'
import {ExternalWebContentUrlService} from '#/web-content/addresses/url-service'

// The hooks in this file use `useLayoutEffect`, so that the web page starts to load before the screen is painted.

/** The module's start URL. Undefined while it is loading, or if the module has none. */
export function useHomeUrl(environment: string, moduleKey: string) {
  const [homeUrl, setHomeUrl] = useState<string>()
  useLayoutEffect(() => {
    let isCurrent = true
    ExternalWebContentUrlService.getHomeUrl(environment, moduleKey).then(
      url => isCurrent && setHomeUrl(url),
      error => reportFailure(`Failed to find the start URL of the module "${moduleKey}"`, error),
    )
    return () => void (isCurrent = false)
  }, [environment, moduleKey])
  return homeUrl
}

/** Returns the URL as modified by the newspaper's configuration. Undefined until the modified URL is available. */
export function useModifiedUrl(url?: string) {
  const [result, setResult] = useState<{url: string; modifiedUrl: string}>()
  useLayoutEffect(() => {
    let isCurrent = true
    if (url) {
      void ExternalWebContentUrlService.getModifiedUrl(url).then(modifiedUrl => isCurrent && setResult({url, modifiedUrl}))
    }
    return () => {
      isCurrent = false
      // Otherwise, the result would be reused if the URL changes and immediately changes back. The configuration may modify the
      // URL differently each time, for example if it adds the time of day.
      setResult(undefined)
    }
  }, [url])
  // In the first render with a new URL, the state still contains the result for the previous URL.
  return result?.url === url ? result?.modifiedUrl : undefined
}

/**
 * Returns the environment of a module (a tab with a website). Undefined while it is loading, null if there is none. If the module
 * is removed from the remote configuration, the last environment is kept. `moduleKey` must not change while the component is
 * mounted.
 */
export function useExternalWebContentModules(isDeveloper: boolean, environmentKey: string, moduleKey: string) {
  const [environment, setEnvironment] = useState<WebContentEnvironment | null>()
  useLayoutEffect(() => {
    let isCurrent = true
    void findEnvironment(environmentKey, isDeveloper, moduleKey).then(newEnvironment => {
      if (!isCurrent) return
      if (newEnvironment === 'moduleNotConfigured') setEnvironment(previousEnvironment => previousEnvironment ?? null)
      else setEnvironment(newEnvironment ?? null)
    })
    return () => void (isCurrent = false)
  }, [isDeveloper, environmentKey, moduleKey])
  return environment
}
