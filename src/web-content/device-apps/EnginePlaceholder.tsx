import {t} from '#/i18n/translate'
import {useInternetAccessible} from '#/ui/use-has-internet'
import {usePolling} from '#/ui/use-polling'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'
import {Loading} from '#/ui/widgets/Loading'

import {retryFirstDownload} from './update-manifest'
import {useActiveVersion} from './use-versions'

/** Shown in place of the page while the engine is being downloaded, or if it can't be. */
export function EnginePlaceholder() {
  const isOnline = useInternetAccessible()
  const active = useActiveVersion()
  // Retries, because a download may fail.
  usePolling(isOnline && !active, retryFirstDownload, 2)
  if (isOnline || active) return <Loading />
  return <ErrorComponent title={t('errors.noInternet.title')} description={t('errors.noInternet.content')} />
}
