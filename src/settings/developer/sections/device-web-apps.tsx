/*
 * Lets testers pick an environment for each on-device web app and show or hide the form for a
 * custom URL. The web apps come from the app configuration, their environments from the remote
 * configuration, and an app needs both to get a picker.
 */
import {useState} from 'react'
import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {getActiveOnDeviceWebappEnvironment, setActiveOnDeviceWebappEnvironment} from '#/core/remote-config/on-device-webapps'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {setEngineCustomUrlHeader as setIsUpdateFormVisible} from '#/core/settings/developer-settings'
import {selectEngineCustomUrlHeader as selectIsUpdateFormVisible} from '#/core/settings/developer-settings-selectors'
import {createChangeHandler} from '#/settings/developer/create-change-handler'
import {SwitchRow} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import {useAsyncValue} from '#/settings/developer/use-async-value'
import type {ListItemSection} from '#/ui/list/ListItemList'
import {ListItemPicker} from '#/ui/list/ListItemPicker'

/**
 * Evaluated once, on import. Returning a list of one or none filters and converts in one step: a
 * module of another type, or one without a key, yields `[]` and disappears.
 */
const webAppModules = config.modules.flatMap(({type, title, externalWebContentKey: key}) =>
  type === 'ondevicewebapp' && key ? [{title, key}] : [],
)

export function useOnDeviceWebAppDevSettings(): ListItemSection {
  // The map is empty until the information has loaded, so no picker is shown at first. Its keys
  // are module keys and its values are maps keyed by environment name. The `has` filter below
  // justifies the non-null assertion on `get`.
  const manifests = useAsyncValue(RemoteConfigService.getOnDeviceWebappInformation, new Map())
  // This state only causes a re-render, because the selected environment itself is stored outside of React and Redux.
  const [, setLastSelection] = useState('')
  return {
    title: getText('onDeviceWebapp'),
    items: [
      <SwitchRow
        key="customUrl"
        label={getText('externalWebContentCustomUrlInput')}
        value={useSelector(selectIsUpdateFormVisible)}
        onChange={createChangeHandler(setIsUpdateFormVisible)}
      />,
      ...webAppModules
        .filter(({key}) => manifests.has(key))
        .map(({key, title}) => (
          <ListItemPicker
            key={key}
            label={`Environment/${title}`}
            values={[...manifests.get(key)!.keys()]}
            selectedValue={getActiveOnDeviceWebappEnvironment(key) ?? ''}
            onValueChange={environment => {
              // Must come before the state change, because the render that follows reads the
              // selection back from there.
              setActiveOnDeviceWebappEnvironment(key, environment)
              // The module key is needed in the string: if two apps were set to the same
              // environment in turn, the name alone would not change the state, and React could
              // skip the render.
              setLastSelection(`${key}/${environment}`)
            }}
          />
        )),
    ],
  }
}
