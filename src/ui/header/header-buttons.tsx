import {useRoute} from '@react-navigation/native'
import type {ComponentType} from 'react'
import {useSelector} from 'react-redux'

import {selectLoggedIn} from '#/backend/user/user-selectors'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import type {RouteParams} from '#/core/navigation/container'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {ArchiveIcon, KioskHeaderBookmarkIcon, SearchIcon, SettingsLoggedIn, SettingsLoggedOut} from '#/ui/icons/icons'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

interface Options {
  label: () => string
  accessibilityLabel: () => string
  event: EAnalyticsEvent
  Icon: ComponentType
  testID: string
  open: (kioskParams?: RouteParams) => void
}

interface Props {
  /** Displays the icon before the label instead of after it. */
  isIconFirst?: boolean
}

const createHeaderButton = ({label, accessibilityLabel, event, Icon, testID, open}: Options) =>
  function KioskHeaderButton({isIconFirst}: Props) {
    const {params} = useRoute()
    const handlePress = () => {
      reportEvent(event)
      open(params as RouteParams | undefined)
    }
    return (
      <HeaderButton
        label={label()}
        aria-label={accessibilityLabel()}
        showLabelOnlyOnLargeScreens
        testID={testID}
        prefix={isIconFirst && <Icon />}
        icon={!isIconFirst && <Icon />}
        onPress={handlePress}
      />
    )
  }

export const KioskHeaderArchiveButton = createHeaderButton({
  label: () => t('kiosk.nav.buttons.archive.label'),
  accessibilityLabel: () => t('kiosk.nav.buttons.archive.aLabel'),
  event: EAnalyticsEvent.CLICKED_ARCHIVE,
  Icon: ArchiveIcon,
  testID: 'Kiosk-HeaderButtonArchive',
  open: () => navigate(EAppRouteName.ARCHIVE, {}),
})

export const KioskHeaderBookmarksButton = createHeaderButton({
  label: () => t('kiosk.nav.buttons.bookmarks.label'),
  accessibilityLabel: () => t('kiosk.nav.buttons.bookmarks.aLabel'),
  event: EAnalyticsEvent.OPENED_BOOKMARK_CENTER,
  Icon: KioskHeaderBookmarkIcon,
  testID: 'Kiosk-HeaderButtonBookmarks',
  open: params => navigate(EAppRouteName.BOOKMARKS_STACK_NAVIGATOR, params),
})

/** Shows whether the user is signed in. */
export function KioskSettingsIcon() {
  const isLoggedIn = useSelector(selectLoggedIn)
  return isLoggedIn ? <SettingsLoggedIn /> : <SettingsLoggedOut />
}

export const HeaderSettingsButton = createHeaderButton({
  label: () => t('kiosk.nav.buttons.settings.label'),
  accessibilityLabel: () => t('kiosk.nav.buttons.settings.aLabel'),
  event: EAnalyticsEvent.CLICKED_SETTINGS,
  Icon: KioskSettingsIcon,
  testID: 'HeaderSettingsButton-HeaderButtonSettings',
  open: () => navigate(EAppRouteName.SETTINGS_STACK_NAVIGATOR),
})

export const KioskHeaderSearchButton = createHeaderButton({
  label: () => t('search.nav.buttons.search.label'),
  accessibilityLabel: () => t('search.nav.buttons.search.aLabel'),
  event: EAnalyticsEvent.CLICKED_SEARCH,
  Icon: SearchIcon,
  testID: 'Kiosk-HeaderButtonSearch',
  // Without the identifier of an edition, the search includes all editions.
  open: () => navigate(EAppRouteName.SEARCH, {rootScreenName: EAppRouteName.ARCHIVE}),
})
