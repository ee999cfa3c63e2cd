import {all} from 'redux-saga/effects'

import * as engines from '#/analytics/engines/engine-sources'
import {fetchPublicationListFlow} from '#/catalogue/publication-lists/list-fetch-flow'
import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'
import {contentPackagePublicationsSlice} from '#/catalogue/publication-lists/publication-list-reducer'
import type {Feature} from '#/core/feature'
import {provide} from '#/core/seam'
import {every} from '#/core/store/watchers'

import {getEditionPage, isPreviewPublication} from './pages-for-engines'

function* catalogueRootFlow() {
  yield all([every(fetchPublicationsStart, fetchPublicationListFlow)])
}

export const catalogue: Feature = {
  slices: [contentPackagePublicationsSlice],
  flow: catalogueRootFlow,
  provides: [provide(engines.getEditionPage, getEditionPage), provide(engines.isPreviewPublication, isPreviewPublication)],
}
