/*
 * Shows the version of the viewer for printed pages and two switches for its debugging aids, the
 * outlines and the normalized grid. The switches write to the store and read their position back
 * from it.
 */
import {useSelector} from 'react-redux'

import {setShowReplicaReaderDebugOutlines, setShowReplicaReaderNormalizedGrid} from '#/core/settings/developer-settings'
import {
  selectShowReplicaReaderDebugOutlines,
  selectShowReplicaReaderNormalizedGrid,
} from '#/core/settings/developer-settings-selectors'
import {device} from '#/platform/device'
import {createChangeHandler} from '#/settings/developer/create-change-handler'
import {DevSettingsInfo, SwitchRow} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import type {ListItemSection} from '#/ui/list/ListItemList'

/**
 * The outlines setting appears under the label for tiles, so look for
 * `ShowReplicaReaderDebugOutlines` when tracing that switch. Both switches have an `onChange`,
 * which keeps them editable, and their selectors must run on each render.
 */
export const useReplicaReaderDevSettings = (): ListItemSection => ({
  title: 'Replica reader info',
  items: [
    // The viewer for printed pages is part of the app, so it has the same version.
    <DevSettingsInfo key="version" label={getText('version')} value={device.appVersion} />,
    <SwitchRow
      key="tiles"
      label={getText('replicaReaderTiles')}
      value={useSelector(selectShowReplicaReaderDebugOutlines)}
      onChange={createChangeHandler(setShowReplicaReaderDebugOutlines)}
    />,
    <SwitchRow
      key="grid"
      label={getText('replicaReaderGrid')}
      value={useSelector(selectShowReplicaReaderNormalizedGrid)}
      onChange={createChangeHandler(setShowReplicaReaderNormalizedGrid)}
    />,
  ],
})
