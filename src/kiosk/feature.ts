import type {Feature} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'

export const kiosk: Feature = {
  screens: {
    [EAppRouteName.KIOSK_STACK_NAVIGATOR]: {load: () => import('./KioskStackNavigator')},
    [EAppRouteName.ARCHIVE]: {load: () => import('./archive/ArchiveScreen')},
  },
}
