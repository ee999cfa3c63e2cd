import {all} from 'redux-saga/effects'

import {fetchPublicationListFlow} from '#/catalogue/publication-lists/list-fetch-flow'
import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'
import {contentPackagePublicationsSlice} from '#/catalogue/publication-lists/publication-list-reducer'
import type {Feature} from '#/core/feature'
import {every} from '#/core/store/watchers'

function* catalogueRootFlow() {
  yield all([every(fetchPublicationsStart, fetchPublicationListFlow)])
}

export const catalogue: Feature = {
  slices: [contentPackagePublicationsSlice],
  flow: catalogueRootFlow,
}
