import {t} from '#/i18n/translate'
import {useInternetAccessible} from '#/ui/use-has-internet'
import {usePolling} from '#/ui/use-polling'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'
import {Loading} from '#/ui/widgets/Loading'

import {resetFailedDownloads} from './engine-steps'
import {retryFirstDownload} from './update-manifest'
import {useActiveVersion} from './use-versions'

function retryDownload() {
  // While the user is waiting, the number of downloads isn't limited.
  resetFailedDownloads()
  return retryFirstDownload()
}

/** Displayed while the on-device web app is being downloaded, or if it is missing and the device is offline. */
export function EnginePlaceholder() {
  const isOnline = useInternetAccessible()
  const activeVersion = useActiveVersion()
  // Retries until the web app is available, because a download may fail. The delay doubles after each attempt.
  usePolling(isOnline && !activeVersion, retryDownload, /* delay factor */ 2)
  // If the web app is stored on the device, it also opens without a connection.
  if (isOnline || activeVersion) return <Loading />
  return <ErrorComponent title={t('errors.noInternet.title')} description={t('errors.noInternet.content')} />
}
