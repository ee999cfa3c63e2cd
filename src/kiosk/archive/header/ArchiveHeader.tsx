import {config} from '#/core/config/config'
import type {ArchiveHeaderButton} from '#/core/config/groups/archive'
import {getNavigationItemForRoute, isPartOfMore, shouldDisplayBackButton} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {useArchiveStore} from '#/kiosk/archive/archive-store'
import {HeaderSettingsButton, KioskHeaderSearchButton} from '#/ui/header/header-buttons'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {HeaderClientLogoMiddle} from '#/ui/widgets/HeaderClientLogoMiddle'

import {ArchiveLeftHeader} from './ArchiveLeftHeader'
import {DeleteLabel} from './DeleteLabel'

const {header} = config.archive

/** The configuration of the archive's tab. Undefined if the archive belongs to the kiosk's tab instead. */
const ownTab = getNavigationItemForRoute(EAppRouteName.ARCHIVE)

function getTitle(deleteMode: boolean) {
  if (deleteMode) return t('archive.nav.deleteTitle')
  return ownTab && header.middle === 'title' ? ownTab.title : t('archive.nav.title')
}

export function ArchiveHeader() {
  const deleteMode = useArchiveStore(state => state.deleteMode)
  // Without a tab of its own, the archive belongs to the kiosk and has the same header.
  const hasBottomDivider = ownTab ? undefined : config.header.kiosk.hasBottomDivider
  return (
    <ScreenHeader
      title={getTitle(deleteMode)}
      left={<ArchiveLeftHeader type={header.left} canGoBack={shouldDisplayBackButton(EAppRouteName.ARCHIVE)} />}
      middle={header.middle === 'title' ? undefined : <ArchiveMiddleHeader />}
      right={header.right.map(item => (
        <ArchiveRightItem key={item} item={item} deleteMode={deleteMode} />
      ))}
      hasBottomDivider={hasBottomDivider}
    />
  )
}

const ArchiveMiddleHeader = () =>
  header.middle === 'logo' && <HeaderClientLogoMiddle small={header.isSmallLogo && !isPartOfMore(EAppRouteName.ARCHIVE)} />

function ArchiveRightItem({item, deleteMode}: {item: ArchiveHeaderButton; deleteMode: boolean}) {
  if (item === 'settings') return deleteMode ? null : <HeaderSettingsButton />
  if (item === 'search') return <KioskHeaderSearchButton />
  return item === 'delete' ? <DeleteLabel /> : null
}
