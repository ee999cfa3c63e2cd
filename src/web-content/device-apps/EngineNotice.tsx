import {t} from '#/i18n/translate'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'
import {Loading} from '#/ui/widgets/Loading'
import {useInternetAccessible} from '#/ui/use-has-internet'
import {useRepetition} from '#/ui/use-repetition'

import {askForFirstEngine} from './update-manifest'
import {useActiveVersion} from './use-versions'

/** In place of a page that isn't there yet: it is on its way, or can't come. */
export function EngineNotice() {
  const isOnline = useInternetAccessible()
  const active = useActiveVersion()
  // It may never come.
  useRepetition(isOnline && !active, askForFirstEngine, 2)
  if (isOnline || active) return <Loading />
  return <ErrorComponent title={t('errors.noInternet.title')} description={t('errors.noInternet.content')} />
}
