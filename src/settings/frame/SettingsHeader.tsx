import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

interface Props {
  title?: string
  /** Without it there is no way back. */
  onBack?: () => void
  isBackAlwaysNamed?: boolean
}

export const SettingsHeader = ({title = t('settings.nav.title'), onBack, isBackAlwaysNamed}: Props) => (
  <ScreenHeader
    title={title}
    hasBottomDivider={config.header.settings.hasBottomDivider}
    left={
      onBack && (
        <HeaderButton
          back
          label={t('settings.nav.buttons.back.label')}
          aria-label={t('settings.nav.buttons.back.aLabel')}
          showLabelOnlyOnLargeScreens={!isBackAlwaysNamed}
          onPress={onBack}
        />
      )
    }
  />
)
