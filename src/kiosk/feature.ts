import type {Feature} from '#/core/feature'
import {hasTabNavigator} from '#/core/navigation/modules'
import {EAppRouteName} from '#/core/navigation/routes'

export const kiosk: Feature = {
  screens: {
    [EAppRouteName.KIOSK_STACK_NAVIGATOR]: {load: () => import('./KioskStackNavigator'), isFull: !hasTabNavigator},
    [EAppRouteName.ARCHIVE]: {load: () => import('./archive/ArchiveScreen'), isFull: false},
  },
}
