import {useSelector} from 'react-redux'

import {selectIsDeveloper} from '#/core/settings/developer-user'
import {type SettingsPane, settingsPanes} from '#/settings/panes'
import type {LoadComponent} from '#/ui/navigation/lazy-component'

/** The panes that the user may open. The other panes have no route, so that nothing can open them. */
export function useOpenPanes() {
  const isDeveloper = useSelector(selectIsDeveloper)
  return settingsPanes().filter(
    (pane): pane is SettingsPane & {load: LoadComponent} => !!pane.load && (isDeveloper || !pane.isForDevelopers),
  )
}
