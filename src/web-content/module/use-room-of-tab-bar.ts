import {useIsFocused} from '@react-navigation/native'
import {useEffect, useRef} from 'react'

import {tabBarVisibility} from '#/core/navigation/tab-bar-visibility'

const {getState} = tabBarVisibility

/** A page that hid the bottom bar has its room while it is on screen; elsewhere the reader would find no way on. */
export function useRoomOfTabBar() {
  const isFocused = useIsFocused()
  const hasRoom = useRef(false)
  useEffect(() => {
    if (!isFocused) return
    if (hasRoom.current) getState().hide()
    return () => {
      hasRoom.current = !getState().visible
      getState().show()
    }
  }, [isFocused])
}
