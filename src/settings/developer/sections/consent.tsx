/*
 * Shows which consent engine is in use and, if it is a real one, controls to pick its environment,
 * open its dialog and clear the stored consent. The environment lives in the store, whereas the
 * buttons call the consent manager directly.
 */
import {useSelector} from 'react-redux'

import {CMPManager} from '#/advertising/consent/cmp-manager'
import {setCmpConfigEnvironment} from '#/core/settings/developer-settings'
import {selectCmpConfigEnvironment} from '#/core/settings/developer-settings-selectors'
import {createChangeHandler} from '#/settings/developer/create-change-handler'
import {DevSettingsInfo} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import {ListButton} from '#/ui/list/ListButton'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {ListItemPicker} from '#/ui/list/ListItemPicker'

/** Information about the consent management platform (CMP), and buttons to test it. */
export function useCmpEnginesDevSettings(): ListItemSection {
  const environment = useSelector(selectCmpConfigEnvironment)
  // The manager is queried during rendering and not observed, so a change of engine becomes
  // visible with the next render.
  const manager = CMPManager.getInstance()
  // With the no-op engine there is nothing to open or clear, so the section shrinks to the row
  // with the engine name.
  const hasConsentPlatform = !manager.isNoOpCmpEngine()
  const controls = [
    <ListItemPicker
      key="environment"
      label={getText('cmp.environment')}
      values={['PROD', 'UAT'] as const}
      selectedValue={environment}
      onValueChange={createChangeHandler(setCmpConfigEnvironment)}
    />,
    <ListButton key="open" title={getText('cmp.openUI')} onPress={() => manager.openConsent()} />,
    <ListButton key="clear" title={getText('cmp.clearConsent')} onPress={() => manager.clearAllConsent()} />,
  ]
  return {
    title: getText('cmp.title'),
    items: [
      <DevSettingsInfo key="engine" label={getText('cmp.engineName')} value={manager.getEngineName()} />,
      ...(hasConsentPlatform ? controls : []),
    ],
  }
}
