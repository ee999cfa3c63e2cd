import {BackButton} from '#/ui/header/BackButton'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {isOpenedFromMore, useEWCGoBack} from './go-back'

/**
 * The back button of a tab that displays a website. Displayed if there is a previous page, or if the tab was opened from the
 * "More" menu.
 */
export function EWCBackButton({moduleKey}: {moduleKey: string}) {
  const canGoBack = useExternalWebContentSessionStore(({modules}) => !!modules[moduleKey]?.canGoBack)
  const goBack = useEWCGoBack(moduleKey)
  return (canGoBack || isOpenedFromMore(moduleKey)) && <BackButton onPress={goBack} />
}
