import {config} from '#/core/config/config'
import {provide} from '#/core/extension-points'
import {type Feature, globalComponents} from '#/core/feature'
import {moduleReloads} from '#/core/navigation/module-reloads'
import {isOndeviceWebappModule} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {updateWebAppManifests} from '#/core/remote-config/receivers'
import {onEvery} from '#/core/store/watchers'
import {developerActions} from '#/settings/developer/developer-actions'
import {lazyComponent} from '#/ui/navigation/lazy-component'
import {otherUserSignedIn} from '#/web-content/module/module-state'

import {onDeviceWebappSlice} from './clear-flags'

/** The code for on-device web apps is only loaded if the newspaper has such a web app. */
const hasDeviceApps = config.modules.some(isOndeviceWebappModule)

async function updateDeviceApps() {
  if (hasDeviceApps) await (await import('./update-manifest')).updateManifest()
}

async function restartSession() {
  if (!hasDeviceApps) return
  const {useOnDeviceWebAppSystem} = await import('./versions')
  useOnDeviceWebAppSystem.getState().resetSession()
}

const isDeviceAppRoute = (screenRoute: string, moduleKey?: string) =>
  screenRoute === EAppRouteName.ON_DEVICE_WEBAPP1 && !!moduleKey

export const deviceApps: Feature = {
  slices: [onDeviceWebappSlice],
  flow: function* () {
    yield onEvery(otherUserSignedIn, restartSession)
  },
  provides: [
    provide(updateWebAppManifests, updateDeviceApps),
    provide(moduleReloads, async (screenRoute, moduleKey) => isDeviceAppRoute(screenRoute, moduleKey) && restartSession()),
    provide(developerActions, {
      resetOnDeviceWebappState: async () => (await import('./reset-engines')).handleResetOnDeviceWebapp(),
    }),
    ...(hasDeviceApps
      ? [
          provide(
            globalComponents,
            lazyComponent(() => import('./EngineUpdater')),
          ),
        ]
      : []),
  ],
  screens: {[EAppRouteName.ON_DEVICE_WEBAPP1]: {load: () => import('./OnDeviceWebappScreen'), isFull: false}},
}
