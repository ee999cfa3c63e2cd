import type {Feature} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'

export const articleSearch: Feature = {
  screens: {[EAppRouteName.SEARCH]: {load: () => import('./SearchScreen'), isFull: true, options: {animation: 'fade'}}},
}
