import type {ComponentProps} from 'react'

import {t} from '#/i18n/translate'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

/** A back button with the default label. */
export const BackButton = (props: Pick<ComponentProps<typeof HeaderButton>, 'onPress' | 'showLabelOnlyOnLargeScreens'>) => (
  <HeaderButton {...props} back label={t('settings.nav.buttons.back.label')} aria-label={t('settings.nav.buttons.back.aLabel')} />
)
