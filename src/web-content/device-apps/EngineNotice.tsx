import {t} from '#/i18n/translate'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'
import {Loading} from '#/ui/widgets/Loading'
import {useInternetAccessible} from '#/ui/use-has-internet'
import {useRepetition} from '#/ui/use-repetition'

import {askForFirstEngine} from './update-manifest'
import {useActiveVersion} from './use-versions'

/** Shown in place of the page while the engine is being downloaded, or if it can't be. */
export function EngineNotice() {
  const isOnline = useInternetAccessible()
  const active = useActiveVersion()
  // Retries, because a download may fail.
  useRepetition(isOnline && !active, askForFirstEngine, 2)
  if (isOnline || active) return <Loading />
  return <ErrorComponent title={t('errors.noInternet.title')} description={t('errors.noInternet.content')} />
}
