import {put, take} from 'redux-saga/effects'

import {EProfileValues} from '#/backend/user/user-enums'
import {fetchProfileValueSuccess, openSessionSuccess} from '#/backend/user/user-info-actions'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'
import {typedSelect} from '#/core/store/typed-effects'

const isSupplementTokenFetched = (action: unknown) =>
  fetchProfileValueSuccess.match(action) && action.payload.type === EProfileValues.HORS_SERIES

/**
 * Runs after the user has selected another newspaper. Fetches its publication lists as soon as the backend has sent the download
 * tokens that these requests need. If the user hasn't selected a region yet, the region's list is fetched when they select one.
 */
export function* fetchListsOfNewTitle() {
  yield take(openSessionSuccess)
  const regionToken = yield* typedSelect(selectRegionCode)
  if (regionToken) yield put(fetchPublicationsStart(regionToken))
  yield take(isSupplementTokenFetched)
  const supplementToken = yield* typedSelect(selectHorsSeriesCode)
  if (supplementToken) yield put(fetchPublicationsStart(supplementToken))
}
