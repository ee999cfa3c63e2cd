import * as engines from '#/analytics/engines/engine-sources'
import {contentPackagePublicationsSlice} from '#/catalogue/publication-lists/publication-list-reducer'
import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'

import {getEditionPage, isPreviewPublication} from './analytics-data'

export const catalogue: Feature = {
  slices: [contentPackagePublicationsSlice],
  provides: [provide(engines.getEditionPage, getEditionPage), provide(engines.isPreviewPublication, isPreviewPublication)],
}
