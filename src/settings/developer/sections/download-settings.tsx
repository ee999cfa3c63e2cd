import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import * as settings from '#/core/settings/developer-settings'
import * as select from '#/core/settings/developer-settings-selectors'
import {storeWith} from '#/settings/developer/store-with'
import {SwitchRow} from '#/settings/developer/rows'
import {text} from '#/settings/developer/texts'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {ListItemPicker} from '#/ui/list/ListItemPicker'

export const useSettingsDevSettings = (): ListItemSection => ({
  title: text('settingsSection'),
  items: [
    <ListItemPicker
      key="opening"
      label={text('opening')}
      values={config.numberOfPagesToDownloadBeforeOpening}
      selectedValue={useSelector(select.selectNumberOfPagesToDownloadBeforeOpening)}
      onValueChange={storeWith(settings.setNumberOfPagesToDownloadBeforeOpening)}
    />,
    <ListItemPicker
      key="preloading"
      label={text('preloading')}
      values={config.numberOfPreLoadingPages.dev}
      selectedValue={useSelector(select.selectNumberOfPreLoadingPages)}
      onValueChange={storeWith(settings.setNumberOfPreLoadingPages)}
    />,
    <ListItemPicker
      key="concurrent"
      label={text('concurrent')}
      values={config.numberOfConcurrentTasks.dev}
      selectedValue={useSelector(select.selectNumberOfConcurrentTasks)}
      onValueChange={storeWith(settings.setNumberOfConcurrentTasks)}
    />,
    <SwitchRow
      key="useClient"
      label={text('useClient')}
      value={useSelector(select.selectUseClientConfig)}
      onChange={storeWith(settings.setUseClientConfig)}
    />,
    <SwitchRow
      key="enableAds"
      label={text('enableAds')}
      value={useSelector(select.selectEnableAdvertisement)}
      onChange={storeWith(settings.setEnableAdvertisement)}
    />,
  ],
})
