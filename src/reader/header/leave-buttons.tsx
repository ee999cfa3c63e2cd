import {useNavigation} from '@react-navigation/native'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {t} from '#/i18n/translate'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {SectionCloseIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import type {HeaderItemProps} from './item.types'

function useCloseReader(id: PublicationIdentifier) {
  const navigation = useNavigation()
  return () => {
    reportEditionEvent(id, EAnalyticsEvent.CLICKED_CLOSE_READER)
    navigation.goBack()
  }
}

export function ViewerHeaderBackButton({publicationIdentifier}: HeaderItemProps) {
  const closeReader = useCloseReader(publicationIdentifier)
  return (
    <HeaderButton
      back
      label={t('viewer.nav.buttons.back.label')}
      aria-label={t('viewer.nav.buttons.back.aLabel')}
      showLabelOnlyOnLargeScreens={config.reader.header.truncateBackButtonOnSmallerScreens}
      onPress={closeReader}
    />
  )
}

export function ViewerHeaderCloseButton({publicationIdentifier}: HeaderItemProps) {
  const closeReader = useCloseReader(publicationIdentifier)
  const tokens = useTokens()
  return (
    <HeaderButton
      icon={<SectionCloseIcon color={tokens.ColorHeaderIconFill} />}
      label={t('viewer.nav.buttons.close.label')}
      aria-label={t('viewer.nav.buttons.close.aLabel')}
      showLabelOnlyOnLargeScreens={config.reader.header.truncateBackButtonOnSmallerScreens}
      onPress={closeReader}
    />
  )
}
