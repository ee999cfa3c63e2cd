import {put, select, take} from 'redux-saga/effects'

import {EProfileValues} from '#/backend/user/user-enums'
import {fetchProfileValueSuccess, openSessionSuccess} from '#/backend/user/user-info-actions'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'

const namesSupplements = (action: unknown) =>
  fetchProfileValueSuccess.match(action) && action.payload.type === EProfileValues.HORS_SERIES

/**
 * Fetches the lists of a newly selected title. If the user still has to choose a region, its list is fetched after that choice.
 * The list of supplements is fetched as soon as the new session provides its token.
 */
export function* fetchListsOfNewTitle() {
  yield take(openSessionSuccess)
  const region: string | undefined = yield select(selectRegionCode)
  if (region) yield put(fetchPublicationsStart(region))
  yield take(namesSupplements)
  const supplements: string | undefined = yield select(selectHorsSeriesCode)
  if (supplements) yield put(fetchPublicationsStart(supplements))
}
