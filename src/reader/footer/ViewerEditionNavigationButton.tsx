import {EAnalyticsEvent} from '#/core/events/event-names'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {usePagesInView} from '#/reader/edition/use-pages-in-view'
import {useViewerStore} from '#/reader/edition/viewer-store'
import type {HeaderItemProps} from '#/reader/header/item.types'
import {SectionOpen} from '#/ui/icons/icons'
import {useTokens} from '#/ui/theme/theme-context'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

/** Opens the overview of all pages. Disabled until the card of every page has been downloaded. */
export function ViewerEditionNavigationButton({publicationIdentifier: id}: Pick<HeaderItemProps, 'publicationIdentifier'>) {
  const tokens = useTokens()
  const [pageIndex] = usePagesInView() ?? []
  const isEnabled = useViewerStore(({inEditionNavigationEnabled}) => inEditionNavigationEnabled)
  if (pageIndex === undefined) return null
  const open = () => {
    navigate(EAppRouteName.SECTIONS, {pageIndex, id})
    reportEditionEvent(id, EAnalyticsEvent.CLICKED_EDITION_NAVIGATION)
  }
  return (
    <HeaderButton
      testID="Viewer-HeaderButtonSections"
      icon={<SectionOpen disabled={!isEnabled} color={tokens.ColorHeaderIconFill} />}
      aria-label={t('viewer.nav.buttons.sections.aLabel')}
      disabled={!isEnabled}
      onPress={open}
    />
  )
}
