import {useSelector} from 'react-redux'

import type {UserInfoState} from '#/backend/user/user-info-state'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {SettingsLoggedIn, SettingsLoggedOut} from '#/ui/icons/icons'

/** Tells whether somebody is signed in. */
export function KioskSettingsIcon() {
  const isLoggedIn = useSelector((state: {userInfo: UserInfoState}) => selectLoggedIn(state))
  return isLoggedIn ? <SettingsLoggedIn /> : <SettingsLoggedOut />
}
