import {useEffect} from 'react'

import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {useConnectivity} from '#/web-content/page-view/use-connectivity'

import {cleanupOrphanedEngines, dropSupersededVersions} from './clean-up'
import {takeNextStep} from './engine-download'
import {askForFirstEngine} from './update-manifest'
import {useLatestVersion} from './use-versions'
import {useOnDeviceWebAppSystem} from './versions'

/** Takes the newest version through its stages as long as there is a connection. */
function useODWEngineDownloader() {
  const {hasInternet} = useConnectivity()
  const latest = useLatestVersion()
  useEffect(() => void takeNextStep(latest, hasInternet), [latest, hasInternet])
}

function useODWEngineCleaner() {
  const recorded = useOnDeviceWebAppSystem(({versions}) => Object.keys(versions).join())
  const shown = useOnDeviceWebAppSystem(({activeVersionUUID, latestEtag}) => `${activeVersionUUID} ${latestEtag}`)
  useEffect(() => void cleanupOrphanedEngines(), [recorded])
  useEffect(dropSupersededVersions, [recorded, shown])
}

const askWhenReconnected = (status: EConnectivityChangeStatus) => {
  if (status === EConnectivityChangeStatus.RECONNECTED) void askForFirstEngine()
}

/** Without a connection at the start there is no engine yet, and the reader may be waiting for one. */
function useFirstEngine() {
  useEffect(() => ConnectivityListener.addConnectionStatusChangedListener(askWhenReconnected), [])
}

/** Stands beside the screens as long as the application runs, and draws nothing. */
export default function EngineKeeper() {
  useODWEngineDownloader()
  useODWEngineCleaner()
  useFirstEngine()
  return null
}
