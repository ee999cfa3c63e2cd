import {useSelector} from 'react-redux'

import {selectLoggedIn} from '#/backend/user/user-selectors'
import {SettingsLoggedIn, SettingsLoggedOut} from '#/ui/icons/icons'

/** Shows whether the user is signed in. */
export function KioskSettingsIcon() {
  const isLoggedIn = useSelector(selectLoggedIn)
  return isLoggedIn ? <SettingsLoggedIn /> : <SettingsLoggedOut />
}
