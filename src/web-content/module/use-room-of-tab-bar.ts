import {useIsFocused} from '@react-navigation/native'
import {useCallback, useEffect} from 'react'
import {useStore} from 'zustand'

import {tabBarVisibility} from '#/core/navigation/tab-bar-visibility'
import {tabBarRoom} from '#/web-content/bridge/tab-bar-room'

const {hide, show} = tabBarVisibility.getState()

/**
 * A page that hid the bottom bar has its room while it is on screen; elsewhere the reader would find no way on. Gives what to
 * call when the page has no more use for it.
 */
export function useRoomOfTabBar(moduleKey: string) {
  const isFocused = useIsFocused()
  const isTaken = useStore(tabBarRoom, modules => modules[moduleKey])
  useEffect(() => {
    if (!isFocused || !isTaken) return
    hide()
    return show
  }, [isFocused, isTaken])

  const giveBack = useCallback(() => tabBarRoom.setState({[moduleKey]: false}), [moduleKey])
  useEffect(() => giveBack, [giveBack])
  return giveBack
}
