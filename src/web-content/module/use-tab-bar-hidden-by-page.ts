import {useIsFocused} from '@react-navigation/native'
import {useCallback, useEffect} from 'react'
import {useStore} from 'zustand'

import {tabBarVisibility} from '#/core/navigation/tab-bar-visibility'
import {tabBarHiddenByPage} from '#/web-content/bridge/tab-bar-hidden-by-page'

const {hide, show} = tabBarVisibility.getState()

/**
 * Hides the tab bar while the focused screen displays a page that has requested this. Call the returned function to display the tab
 * bar again, for example if the page fails to load.
 */
export function useTabBarHiddenByPage(moduleKey: string) {
  const isFocused = useIsFocused()
  const isHiddenByPage = useStore(tabBarHiddenByPage, modules => modules[moduleKey])
  useEffect(() => {
    if (!isFocused || !isHiddenByPage) return
    hide()
    return show
  }, [isFocused, isHiddenByPage])

  const showTabBar = useCallback(() => tabBarHiddenByPage.setState({[moduleKey]: false}), [moduleKey])
  // Runs when the page is unmounted.
  useEffect(() => showTabBar, [showTabBar])
  return showTabBar
}
