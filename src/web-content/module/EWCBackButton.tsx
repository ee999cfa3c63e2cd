import {BackButton} from '#/ui/header/BackButton'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {isOpenedFromMore, useEWCGoBack} from './go-back'

/** Hidden if the user can return neither to a previous page nor to the "More" menu. */
export function EWCBackButton({moduleKey}: {moduleKey: string}) {
  const canGoBack = useExternalWebContentSessionStore(({modules}) => !!modules[moduleKey]?.canGoBack)
  const goBack = useEWCGoBack(moduleKey)
  return (canGoBack || isOpenedFromMore(moduleKey)) && <BackButton onPress={goBack} />
}
