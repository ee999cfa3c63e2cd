/*
 * Offers the settings for downloads, the client configuration and advertisements. Each control
 * reads its value from the store through a selector and dispatches the new value through
 * `createChangeHandler`. There is no local state, so a control shows a new value once the store
 * holds it.
 */
import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import * as settings from '#/core/settings/developer-settings'
import * as select from '#/core/settings/developer-settings-selectors'
import {createChangeHandler} from '#/settings/developer/create-change-handler'
import {SwitchRow} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {ListItemPicker} from '#/ui/list/ListItemPicker'

/**
 * The selectors are hooks called inside the array, so the items must not become conditional unless
 * those calls move out first. The choices of the pickers come from the app configuration, for
 * preloading and concurrent tasks from its `dev` lists. A further setting needs a selector and an
 * action creator that takes the new value as its single argument.
 */
export const useSettingsDevSettings = (): ListItemSection => ({
  title: getText('settingsSection'),
  items: [
    <ListItemPicker
      key="opening"
      label={getText('opening')}
      values={config.numberOfPagesToDownloadBeforeOpening}
      selectedValue={useSelector(select.selectNumberOfPagesToDownloadBeforeOpening)}
      onValueChange={createChangeHandler(settings.setNumberOfPagesToDownloadBeforeOpening)}
    />,
    <ListItemPicker
      key="preloading"
      label={getText('preloading')}
      values={config.numberOfPreLoadingPages.dev}
      selectedValue={useSelector(select.selectNumberOfPreLoadingPages)}
      onValueChange={createChangeHandler(settings.setNumberOfPreLoadingPages)}
    />,
    <ListItemPicker
      key="concurrent"
      label={getText('concurrent')}
      values={config.numberOfConcurrentTasks.dev}
      selectedValue={useSelector(select.selectNumberOfConcurrentTasks)}
      onValueChange={createChangeHandler(settings.setNumberOfConcurrentTasks)}
    />,
    <SwitchRow
      key="useClient"
      label={getText('useClient')}
      value={useSelector(select.selectUseClientConfig)}
      onChange={createChangeHandler(settings.setUseClientConfig)}
    />,
    <SwitchRow
      key="enableAds"
      label={getText('enableAds')}
      value={useSelector(select.selectEnableAdvertisement)}
      onChange={createChangeHandler(settings.setEnableAdvertisement)}
    />,
  ],
})
