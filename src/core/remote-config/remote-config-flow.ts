import {AnalyticsLogger} from '#/core/logging/typed-loggers'
import {setRemoteConfigEnvironment} from '#/core/settings/developer-settings'
import {onLatest} from '#/core/store/watchers'

import {updateWebAppManifests} from './receivers'
import {chooseRemoteConfigEnvironment, RemoteConfigService} from './remote-config-service'

/** When a developer selects another environment, fetches its remote configuration and the manifests of its web apps. */
export function* remoteConfigFlow() {
  yield onLatest(setRemoteConfigEnvironment, function* ({payload: environment}) {
    yield chooseRemoteConfigEnvironment(environment)
    AnalyticsLogger.info({
      action: 'REMOTE_CONFIG_ENVIRONMENT',
      message: 'Remote config environment has been changed',
      debugInfo: {environment},
    })
    void RemoteConfigService.forceRefresh().then(updateWebAppManifests)
  })
}
