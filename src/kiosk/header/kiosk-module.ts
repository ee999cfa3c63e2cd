import {config} from '#/core/config/config'
import type {AppModuleConfig, ModuleHeader} from '#/core/config/groups/navigation'
import {EAppRouteName} from '#/core/navigation/routes'

const defaultKioskModule = {
  type: 'kiosk',
  title: 'Kiosk',
  isOverlay: false,
  screenRoute: EAppRouteName.KIOSK,
  header: {
    isSmallLogo: false,
    left: 'settings',
    middle: 'logo',
    right: ['archive'],
    collapseRight: false,
    collapseDirection: 'horizontal',
  },
  moreMenuBehavior: {hideArrow: false},
} satisfies AppModuleConfig

type Header = Required<Omit<ModuleHeader, 'isSmallLogo'>>

/** Each field that the kiosk's module leaves out keeps its default. */
export function getKioskHeader(header: ModuleHeader = {}): Header {
  const {left, middle, right, collapseRight, collapseDirection} = defaultKioskModule.header
  return {
    left: header.left ?? left,
    middle: header.middle ?? middle,
    right: [header.right ?? right].flat(),
    collapseRight: header.collapseRight ?? collapseRight,
    collapseDirection: header.collapseDirection ?? (collapseDirection as Header['collapseDirection']),
  }
}

export const kioskModule = config.modules.find(({type}) => type === 'kiosk')
