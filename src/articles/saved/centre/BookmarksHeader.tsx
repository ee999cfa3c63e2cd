import {useNavigation} from '@react-navigation/native'

import {config} from '#/core/config/config'
import {getNavigationItemForRoute, isPartOfMore, shouldDisplayBackButton} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {BackButton} from '#/ui/header/BackButton'
import {BackToMore} from '#/ui/header/BackToMore'
import {HeaderSettingsButton, KioskHeaderSearchButton} from '#/ui/header/header-buttons'
import {ScreenHeader} from '#/ui/header/ScreenHeader'

const headerItems = config.bookmarks.header

export function BookmarksHeader() {
  const title = getNavigationItemForRoute(EAppRouteName.BOOKMARKS)?.title ?? t('bookmarkCenter.nav.title')
  return (
    <ScreenHeader
      title={headerItems.middle === 'title' ? title : undefined}
      left={<LeftItem />}
      right={<RightItem />}
      hasBottomDivider={config.header.bookmarks.hasBottomDivider}
    />
  )
}

function LeftItem() {
  const navigation = useNavigation()
  if (isPartOfMore(EAppRouteName.BOOKMARKS)) return <BackToMore />
  if (shouldDisplayBackButton(EAppRouteName.BOOKMARKS)) return <BackButton onPress={navigation.goBack} />
  return headerItems.left === 'search' ? <KioskHeaderSearchButton isIconFirst /> : null
}

function RightItem() {
  if (headerItems.right === 'search') return <KioskHeaderSearchButton />
  return headerItems.right === 'settings' ? <HeaderSettingsButton /> : null
}
