import {config} from '#/core/config/config'
import type {ModuleHeader} from '#/core/config/groups/navigation'

type Header = Required<Omit<ModuleHeader, 'isSmallLogo'>>

const defaults: Header = {
  left: 'settings',
  middle: 'logo',
  right: ['archive'],
  collapseRight: false,
  collapseDirection: 'horizontal',
}

/** Completes the header configuration with defaults. */
export const getKioskHeader = (header: ModuleHeader = {}): Header => ({
  left: header.left ?? defaults.left,
  middle: header.middle ?? defaults.middle,
  right: header.right ?? defaults.right,
  collapseRight: header.collapseRight ?? defaults.collapseRight,
  collapseDirection: header.collapseDirection ?? defaults.collapseDirection,
})

export const kioskModule = config.modules.find(({type}) => type === 'kiosk')
