import {t} from '#/i18n/translate'
import {HeaderButton} from '#/ui/widgets/HeaderButton'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {isBehindMore, useEWCGoBack} from './go-back'

/** Only there where there is a way back. */
export function EWCBackButton({moduleKey}: {moduleKey: string}) {
  const canGoBack = useExternalWebContentSessionStore(({modules}) => !!modules[moduleKey]?.canGoBack)
  const goBack = useEWCGoBack(moduleKey)
  if (!canGoBack && !isBehindMore(moduleKey)) return null
  return (
    <HeaderButton
      back
      label={t('settings.nav.buttons.back.label')}
      aria-label={t('settings.nav.buttons.back.aLabel')}
      onPress={goBack}
    />
  )
}
