import {useSelector} from 'react-redux'

import {selectIsDeveloper} from '#/core/settings/developer-user'
import {type SettingsPane, settingsPanes} from '#/settings/panes'
import type {LoadComponent} from '#/ui/navigation/lazy-component'

/**
 * Returns the settings pages that the user may open. No routes are created for other pages, so that nothing can navigate to them.
 */
export function useAvailablePanes() {
  const isDeveloper = useSelector(selectIsDeveloper)
  return settingsPanes().filter(
    (pane): pane is SettingsPane & {load: LoadComponent} => !!pane.load && (isDeveloper || !pane.isForDevelopers),
  )
}
