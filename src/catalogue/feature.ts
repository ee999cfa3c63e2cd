import * as engines from '#/analytics/engines/engine-sources'
import {contentPackagePublicationsSlice} from '#/catalogue/publication-lists/publication-list-reducer'
import type {Feature} from '#/core/feature'
import {provide} from '#/core/seam'

import {getEditionPage, isPreviewPublication} from './pages-for-engines'

export const catalogue: Feature = {
  slices: [contentPackagePublicationsSlice],
  provides: [provide(engines.getEditionPage, getEditionPage), provide(engines.isPreviewPublication, isPreviewPublication)],
}
