import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {BackButton} from '#/ui/header/BackButton'
import {ScreenHeader} from '#/ui/header/ScreenHeader'

interface Props {
  title?: string
  /** If undefined, there is no back button. */
  onBack?: () => void
  isBackLabelAlwaysShown?: boolean
}

export const SettingsHeader = ({title = t('settings.nav.title'), onBack, isBackLabelAlwaysShown}: Props) => (
  <ScreenHeader
    title={title}
    hasBottomDivider={config.header.settings.hasBottomDivider}
    left={onBack && <BackButton showLabelOnlyOnLargeScreens={!isBackLabelAlwaysShown} onPress={onBack} />}
  />
)
