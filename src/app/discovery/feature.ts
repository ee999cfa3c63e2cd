import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'
import {Store} from '#/core/store/store'
import {developerActions} from '#/settings/developer/developer-actions'

import {discoverySlice, resetDiscoveries} from './discovery-slice'

export const discovery: Feature = {
  slices: [discoverySlice],
  provides: [provide(developerActions, {resetDiscoveries: () => Store.dispatch(resetDiscoveries())})],
}
