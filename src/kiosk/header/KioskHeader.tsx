import {View} from 'react-native'

import {config} from '#/core/config/config'
import type {ModuleHeader, ModuleHeaderButton} from '#/core/config/groups/navigation'
import {isPartOfMore} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {RegionSettingsHeaderButton} from '#/kiosk/region/RegionSettingsHeaderButton'
import {BackToMore} from '#/ui/header/BackToMore'
import {
  HeaderSettingsButton,
  KioskHeaderArchiveButton,
  KioskHeaderBookmarksButton,
  KioskHeaderSearchButton,
} from '#/ui/header/header-buttons'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {ClientLogo} from '#/ui/icons/logos'
import {makeStyles} from '#/ui/theme/make-styles'
import {getHeaderLogoHeight} from '#/ui/widgets/header-logo-height'
import {HeaderClientLogoMiddle} from '#/ui/widgets/HeaderClientLogoMiddle'

import {CollapsibleHeaderActions} from './CollapsibleHeaderActions'
import {getKioskHeader, kioskModule} from './kiosk-module'

const headerButtons: Record<ModuleHeaderButton, typeof KioskHeaderArchiveButton> = {
  archive: KioskHeaderArchiveButton,
  bookmarks: KioskHeaderBookmarksButton,
  settings: HeaderSettingsButton,
  search: KioskHeaderSearchButton,
}

const header = getKioskHeader(kioskModule?.header)

/** The header of the kiosk. Its elements are configurable. */
export function KioskHeader() {
  return (
    <ScreenHeader
      title={kioskModule?.title}
      left={isPartOfMore(EAppRouteName.KIOSK) ? <BackToMore /> : <KioskLeftHeader type={header.left} />}
      middle={header.middle === 'title' ? undefined : <KioskMiddleHeader type={header.middle} />}
      right={<KioskRightHeader />}
      hasBottomDivider={config.header.kiosk.hasBottomDivider}
    />
  )
}

function KioskLeftHeader({type}: {type: Required<ModuleHeader>['left']}) {
  if (type === 'empty') return null
  if (type === 'logo') return <HeaderClientLogoLeft />
  const Button = headerButtons[type]
  return <Button isIconFirst />
}

function KioskMiddleHeader({type}: {type: Required<ModuleHeader>['middle']}) {
  if (type === 'region') return <RegionSettingsHeaderButton />
  return type === 'logo' ? <HeaderClientLogoMiddle /> : null
}

function KioskRightHeader() {
  const actions = header.right.map(item => {
    const Button = headerButtons[item]
    return {key: item, node: <Button isIconFirst={item === 'search'} />}
  })
  if (!header.collapseRight) return actions.map(({key, node}) => <View key={key}>{node}</View>)
  return (
    <CollapsibleHeaderActions
      actions={actions}
      openAccessibilityLabel={t('kiosk.nav.buttons.moreActions.aLabel')}
      closeAccessibilityLabel={t('kiosk.nav.buttons.moreActions.closeALabel')}
      direction={header.collapseDirection}
    />
  )
}

/** The newspaper's logo on the left side of a header. */
function HeaderClientLogoLeft() {
  return (
    <View style={[useStyles().logo, {height: getHeaderLogoHeight()}]}>
      <ClientLogo leftAligned />
    </View>
  )
}

const useStyles = makeStyles(({margins}) => ({logo: {width: '100%', paddingLeft: margins.m}}))
