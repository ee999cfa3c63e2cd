import {useNavigation} from '@react-navigation/native'

import {config} from '#/core/config/config'
import {getNavigationItemForRoute, isPartOfMore, shouldDisplayBackButton} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {BackToMore} from '#/ui/header/BackToMore'
import {HeaderSettingsButton, KioskHeaderSearchButton} from '#/ui/header/header-buttons'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

const {left, middle, right} = config.bookmarks.header

export function BookmarksHeader() {
  const title = getNavigationItemForRoute(EAppRouteName.BOOKMARKS)?.title ?? t('bookmarkCenter.nav.title')
  return (
    <ScreenHeader
      title={middle === 'title' ? title : undefined}
      left={<LeftItem />}
      right={<RightItem />}
      hasBottomDivider={config.header.bookmarks.hasBottomDivider}
    />
  )
}

function LeftItem() {
  if (isPartOfMore(EAppRouteName.BOOKMARKS)) return <BackToMore />
  if (shouldDisplayBackButton(EAppRouteName.BOOKMARKS)) return <BackButton />
  return left === 'search' ? <KioskHeaderSearchButton isIconFirst /> : null
}

function BackButton() {
  const navigation = useNavigation()
  const label = t('settings.nav.buttons.back.label')
  return (
    <HeaderButton back label={label} aria-label={t('settings.nav.buttons.back.aLabel')} onPress={() => navigation.goBack()} />
  )
}

function RightItem() {
  if (right === 'search') return <KioskHeaderSearchButton />
  return right === 'settings' ? <HeaderSettingsButton /> : null
}
