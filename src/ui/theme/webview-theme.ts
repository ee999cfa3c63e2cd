import {type RefObject, useCallback, useEffect, useRef} from 'react'

import {hasCustomThemeNames, type ThemePreference} from '#/core/settings/theme-preference'

import {usePreference} from './preference-hooks'

type PageView = {injectJavaScript?: (script: string) => void}

/** The script ends with `true`, because web views require a result that can be serialized. */
const createScript = (preference: ThemePreference) =>
  preference === 'system'
    ? 'delete document.documentElement.dataset.theme; true'
    : `document.documentElement.dataset.theme = ${JSON.stringify(preference)}; true`

/**
 * Sets the theme in a hosted page when the user selects another one, for newspapers that have other themes than light and dark.
 * Returns the function that sets it in a page that has just been loaded.
 */
export function useInjectThemeInWebview(pageView: RefObject<PageView | null>) {
  const preference = usePreference()
  const injectedPreference = useRef(preference)

  const injectTheme = useCallback(() => {
    if (!hasCustomThemeNames || !pageView.current?.injectJavaScript) return
    pageView.current.injectJavaScript(createScript(preference))
    injectedPreference.current = preference
  }, [pageView, preference])

  useEffect(() => {
    if (injectedPreference.current !== preference) injectTheme()
  }, [injectTheme, preference])

  return injectTheme
}
