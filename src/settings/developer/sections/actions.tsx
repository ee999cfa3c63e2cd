/*
 * Merges the button handlers of this section with those that other features have registered, and
 * displays a button for each known key that has a handler.
 */
import {developerActionKeys, type DeveloperActions, developerActions} from '#/settings/developer/developer-actions'
import {getText} from '#/settings/developer/texts'
import {ListButton} from '#/ui/list/ListButton'
import type {ListItemSection} from '#/ui/list/ListItemList'

import {ownActions} from './own-actions'

/** Translation keys that differ from the name of their action. */
const titles: Partial<Record<keyof DeveloperActions, string>> = {
  resetAppEventState: 'resetAppEvent',
  resetOnDeviceWebappState: 'resetOnDeviceWebapp',
}

export function useActionsDevSettings(): ListItemSection {
  const actionsOfOtherFeatures = developerActions()
  // Later sources win, so a registered handler replaces an own one with the same key. The display
  // order still comes from `developerActionKeys`, not from the order of registration.
  const actions: DeveloperActions = Object.assign({}, ownActions, ...actionsOfOtherFeatures)
  return {
    title: getText('actions'),
    items: developerActionKeys
      .filter(key => actions[key])
      .map(key => <ListButton key={key} title={getText(titles[key] ?? key)} onPress={() => void actions[key]?.()} />),
  }
}
