import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {SearchIcon} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import type {HeaderItemProps} from './item.types'

/** Opens the search, limited to this edition. */
export function ViewerHeaderSearchButton({publicationIdentifier}: HeaderItemProps) {
  const tokens = useTokens()
  const search = () => {
    reportEvent(EAnalyticsEvent.CLICKED_SEARCH, {publicationIdentifier})
    navigate(EAppRouteName.SEARCH, {rootScreenName: EAppRouteName.VIEWER, publicationIdentifier})
  }
  return (
    <HeaderButton
      testID="Viewer-HeaderButtonSearch"
      icon={<SearchIcon color={tokens.ColorHeaderIconFill} />}
      aria-label={t('search.nav.buttons.search.aLabel')}
      onPress={search}
    />
  )
}
