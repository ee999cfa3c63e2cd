import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

/** The way back from a module that was opened from the More screen. */
export const BackToMore = () => (
  <HeaderButton
    back
    label={t('settings.nav.buttons.back.label')}
    aria-label={t('settings.nav.buttons.back.aLabel')}
    onPress={() => navigate(EAppRouteName.MORE)}
  />
)
