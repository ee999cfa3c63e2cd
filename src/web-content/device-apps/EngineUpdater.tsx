import {useEffect} from 'react'

import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {useConnectivity} from '#/web-content/page-view/use-connectivity'

import {cleanupOrphanedEngines, dropSupersededVersions} from './clean-up'
import {runNextDownloadStep} from './engine-download'
import {retryFirstDownload} from './update-manifest'
import {useLatestVersion} from './use-versions'
import {useOnDeviceWebAppSystem} from './versions'

/** Starts the next download step of the newest version whenever its stage or the connection changes. */
function useODWEngineDownloader() {
  const {hasInternet} = useConnectivity()
  const latest = useLatestVersion()
  useEffect(() => void runNextDownloadStep(latest, hasInternet), [latest, hasInternet])
}

function useODWEngineCleaner() {
  const recorded = useOnDeviceWebAppSystem(({versions}) => Object.keys(versions).join())
  const shown = useOnDeviceWebAppSystem(({activeVersionUUID, latestEtag}) => `${activeVersionUUID} ${latestEtag}`)
  useEffect(() => void cleanupOrphanedEngines(), [recorded])
  useEffect(dropSupersededVersions, [recorded, shown])
}

const askWhenReconnected = (status: EConnectivityChangeStatus) => {
  if (status === EConnectivityChangeStatus.RECONNECTED) void retryFirstDownload()
}

/** If the app starts offline, no engine is available yet and the user may be waiting for it. */
function useFirstEngine() {
  useEffect(() => ConnectivityListener.addConnectionStatusChangedListener(askWhenReconnected), [])
}

/** Mounted beside the screens for as long as the app runs. Renders nothing. */
export default function EngineUpdater() {
  useODWEngineDownloader()
  useODWEngineCleaner()
  useFirstEngine()
  return null
}
