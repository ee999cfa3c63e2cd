import {BackButton} from '#/ui/header/BackButton'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {isOpenedFromMore, useEWCGoBack} from './go-back'

/** Hidden if there is no previous page and the module wasn't opened from the "More" menu. */
export function EWCBackButton({moduleKey}: {moduleKey: string}) {
  const canGoBack = useExternalWebContentSessionStore(({modules}) => !!modules[moduleKey]?.canGoBack)
  const goBack = useEWCGoBack(moduleKey)
  return (canGoBack || isOpenedFromMore(moduleKey)) && <BackButton onPress={goBack} />
}
