/*
 * Shows and changes how the remote configuration is fetched: cache time, fetch time, environment
 * and an immediate fetch. The settings are kept in the store, with times in milliseconds, while
 * the pickers work in hours and seconds. Two read-only switches report whether remote values are
 * in use and whether a fetch is forced.
 */
import {useSelector} from 'react-redux'

import {ERemoteConfigEnvironments} from '#/core/remote-config/environments'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {selectRemoteConfigForceFetch} from '#/core/remote-config/remote-config-state'
import {setRemoteConfigCacheTime, setRemoteConfigEnvironment, setRemoteConfigFetchTime} from '#/core/settings/developer-settings'
import {
  selectRemoteConfigCacheTime,
  selectRemoteConfigEnvironment,
  selectRemoteConfigFetchTime,
} from '#/core/settings/developer-settings-selectors'
import {Store} from '#/core/store/store'
import {createChangeHandler} from '#/settings/developer/create-change-handler'
import {SwitchRow} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import {useAsyncValue} from '#/settings/developer/use-async-value'
import {ListButton} from '#/ui/list/ListButton'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {ListItemPicker} from '#/ui/list/ListItemPicker'

/**
 * Used in both directions: a stored 7,200,000 ms is displayed as 2 hours, and choosing 3 hours
 * stores 10,800,000 ms. A stored time that is not a whole number of units, such as 5,400,000 ms,
 * gives 1.5 and matches no choice in the list.
 */
const HOUR_MILLIS = 3_600_000
const SECOND_MILLIS = 1000

/** Returns a change handler that stores a time in milliseconds and applies it immediately. */
const createTimeChangeHandler = (createAction: typeof setRemoteConfigCacheTime, unitMillis: number) => async (time: number) => {
  // `setConfig` receives no time as an argument, so the store has to be updated before it is
  // called. Choosing 5 seconds dispatches 5 * 1000 = 5000.
  await Store.dispatch(createAction(time * unitMillis))
  void RemoteConfigService.setConfig()
}

/**
 * The time pickers also apply their value through `setConfig`, whereas the environment picker just
 * dispatches its action. The fetch button passes an expiration of zero seconds and does not depend
 * on the cache time chosen above. The selectors and `useAsyncValue` are hooks inside the array, so
 * they have to run on each render.
 */
export const useRemoteConfigDevSettings = (): ListItemSection => ({
  title: getText('remoteConfigSection'),
  items: [
    // A switch without `onChange` is read-only.
    <SwitchRow
      key="remoteValues"
      label={getText('remoteConfigUsesRemoteValues')}
      value={useAsyncValue(RemoteConfigService.getUsesRemoteValues, false)}
    />,
    <ListItemPicker
      key="cacheTime"
      label={getText('remoteConfigCacheTime')}
      values={[0, 1, 2, 3, 6, 9, 12, 24]}
      selectedValue={useSelector(selectRemoteConfigCacheTime) / HOUR_MILLIS}
      onValueChange={createTimeChangeHandler(setRemoteConfigCacheTime, HOUR_MILLIS)}
    />,
    <ListItemPicker
      key="fetchTime"
      label={getText('remoteConfigFetchTime')}
      values={[2, 3, 5, 8, 10, 15, 30]}
      selectedValue={useSelector(selectRemoteConfigFetchTime) / SECOND_MILLIS}
      onValueChange={createTimeChangeHandler(setRemoteConfigFetchTime, SECOND_MILLIS)}
    />,
    <ListItemPicker
      key="environment"
      label={getText('remoteConfigEnvironment')}
      values={Object.values(ERemoteConfigEnvironments)}
      selectedValue={useSelector(selectRemoteConfigEnvironment)}
      onValueChange={createChangeHandler(setRemoteConfigEnvironment)}
    />,
    <SwitchRow key="force" label={getText('remoteConfigUsesForceFetch')} value={useSelector(selectRemoteConfigForceFetch)} />,
    <ListButton
      key="fetch"
      title={getText('remoteConfigFetch')}
      onPress={() => void RemoteConfigService.fetch({testingExpirationDurationSeconds: 0})}
    />,
  ],
})
