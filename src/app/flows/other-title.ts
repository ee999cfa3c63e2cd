import {put, select, take} from 'redux-saga/effects'

import {fetchProfileValueSuccess, openSessionSuccess} from '#/backend/user/user-info-actions'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import {EProfileValues} from '#/backend/user/user-words'
import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'

const namesSupplements = (action: unknown) =>
  fetchProfileValueSuccess.match(action) && action.payload.type === EProfileValues.HORS_SERIES

/**
 * The list of a region comes when the reader chooses one, and at once where there is nothing to choose; that of the
 * supplements as soon as the new session names it.
 */
export function* fetchListsOfOtherTitle() {
  yield take(openSessionSuccess)
  const region: string | undefined = yield select(selectRegionCode)
  if (region) yield put(fetchPublicationsStart(region))
  yield take(namesSupplements)
  const supplements: string | undefined = yield select(selectHorsSeriesCode)
  if (supplements) yield put(fetchPublicationsStart(supplements))
}
