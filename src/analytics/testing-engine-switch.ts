import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {buildSettings} from '#/platform/build-settings'
import {keyValueStore} from '#/platform/key-value-store'

const KEY = `${ASYNC_STORAGE_PREFIX}_test_debug_analytics_engine_enabled`

/** By default, the testing engine is only enabled in builds that send its events to the local sandbox. */
const IS_ON_BY_DEFAULT = buildSettings.TESTING_ANALYTICS_ENDPOINT.endsWith('/sandbox/analytics/')

export const isTestingEngineOn = async () => ((await keyValueStore.getItem(KEY)) ?? String(IS_ON_BY_DEFAULT)) === 'true'

export const storeTestingEngineSwitch = (isOn: boolean) => keyValueStore.setItem(KEY, String(isOn))
