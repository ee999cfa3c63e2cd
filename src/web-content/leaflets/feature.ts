import {getFolviaConfigsFromConfig} from '#/core/config/token-resources'
import {provide} from '#/core/extension-points'
import {type Feature, globalComponents} from '#/core/feature'
import {EAppRouteName} from '#/core/navigation/routes'

import {LeafletViewer} from './LeafletViewer'

export const leaflets: Feature = {
  provides: getFolviaConfigsFromConfig().length ? [provide(globalComponents, LeafletViewer)] : [],
  screens: {[EAppRouteName.FOLVIA]: {load: () => import('./FolviaScreen'), isFull: false}},
}
