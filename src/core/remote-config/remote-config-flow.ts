import {AnalyticsLogger} from '#/core/logging/typed-loggers'
import {setRemoteConfigEnvironment} from '#/core/settings/developer-settings'
import {onLatest} from '#/core/store/watchers'

import {updateManifests} from './receivers'
import {chooseRemoteConfigEnvironment, RemoteConfigService} from './remote-config-service'

/** Handles a change of environment in the developer settings. */
export function* remoteConfigFlow() {
  yield onLatest(setRemoteConfigEnvironment, function* ({payload: environment}) {
    yield chooseRemoteConfigEnvironment(environment)
    AnalyticsLogger.info({
      action: 'REMOTE_CONFIG_ENVIRONMENT',
      message: 'Remote config environment has been changed',
      debugInfo: {environment},
    })
    void RemoteConfigService.forceRefresh().then(updateManifests)
  })
}
