import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import type {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {
  setAllowAllExternalUrls,
  setExternalWebContentLastVisitedExpireTime,
  setSelectedExternalWebContentEnvironment,
  setUseCustomUrlHeader as setHasUrlBar,
} from '#/core/settings/developer-settings'
import {
  externalWebContentLastVisitedUrlExpireBridge,
  selectAllowAllExternalUrls,
  selectCustomUrlHeader as selectHasUrlBar,
  selectExternalWebContentEnvironment,
  type WithDevSettings,
} from '#/core/settings/developer-settings-selectors'
import {Store} from '#/core/store/store'
import {createChangeHandler} from '#/settings/developer/create-change-handler'
import {SwitchRow} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import {useAsyncValue} from '#/settings/developer/use-async-value'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {ListItemPicker} from '#/ui/list/ListItemPicker'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

const {isAvailable, defaultEnv} = config.externalWebContent

const findTabTitle = (key: string) =>
  config.modules.find(({type, externalWebContentKey}) => type === 'ewc' && externalWebContentKey === key)?.title

/**
 * Selects the environment (such as production or test) of the publisher's web pages in a tab. The tab's session is reset, so that
 * it opens the home page of the new environment. Without `moduleKey`, selects the environment of web pages that belong to no tab.
 */
function selectEnvironment(externalWebContentEnvironment: string, moduleKey?: EExternalWebContentModule) {
  if (moduleKey) useExternalWebContentSessionStore.getState().resetSession(moduleKey)
  void Store.dispatch(setSelectedExternalWebContentEnvironment({externalWebContentEnvironment, moduleKey}))
}

export function useExternalWebContentDevSettings(): ListItemSection {
  const settings = useSelector(({devSettings}: WithDevSettings) => devSettings)
  const modules = useAsyncValue(RemoteConfigService.getRemoteWebContentModules, [])
  const getEnvironments = (wantedKey: string) =>
    modules.find(({key}) => key === wantedKey)?.environments.map(({key}) => key) ?? []

  const pickers = (isAvailable ? defaultEnv : []).map(({key}) => {
    const tabTitle = findTabTitle(key)
    // Without a tab, the picker selects the environment of all web content that has no module key.
    const moduleKey = tabTitle ? key : undefined
    return (
      <ListItemPicker
        key={key}
        label={`Environment/${tabTitle ?? getText('externalWebContentEnvironment')}`}
        values={getEnvironments(moduleKey ?? 'default')}
        selectedValue={selectExternalWebContentEnvironment({devSettings: settings})(moduleKey)}
        onValueChange={environment => selectEnvironment(environment, moduleKey)}
      />
    )
  })
  return {
    title: getText('externalWebContentSection'),
    items: [
      <SwitchRow
        key="customUrl"
        testID="DevSettings-ExternalWebContentCustomUrlSwitch"
        label={getText('externalWebContentCustomUrlInput')}
        value={useSelector(selectHasUrlBar)}
        onChange={createChangeHandler(setHasUrlBar)}
      />,
      <SwitchRow
        key="allUrls"
        label={getText('allowAllUrls')}
        value={useSelector(selectAllowAllExternalUrls)}
        onChange={createChangeHandler(setAllowAllExternalUrls)}
      />,
      ...pickers,
      <ListItemPicker
        key="expiry"
        label={getText('newsLastVistedUrlExpire')}
        values={[1, 2, 3, 5, 10, 20, 60, 1440]}
        selectedValue={externalWebContentLastVisitedUrlExpireBridge({devSettings: settings})}
        onValueChange={createChangeHandler(setExternalWebContentLastVisitedExpireTime)}
      />,
    ],
  }
}
