import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectHorsSeriesCode, selectRegionCode} from '#/backend/user/user-selectors'
import {fetchPublicationsStart} from '#/catalogue/publication-lists/publication-list-actions'
import type {EReadingFormat} from '#/core/config/reading-formats'
import {selectPreferredReadingFormat, setPreferredFormat, type WithSettings} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'

type State = WithSettings & WithUserInfo

/**
 * Changes the preferred reading format and refreshes the publication lists, because they only contain editions in that format.
 */
export async function switchPreferredReadingFormat(format: EReadingFormat) {
  const state = Store.getState<State>()
  if (!state || selectPreferredReadingFormat(state) === format) return
  await Store.dispatch(setPreferredFormat(format))
  await fetchPublicationLists()
}

/** Fetches the editions of the user's region and the special editions. The code of each list is also its download token. */
export async function fetchPublicationLists() {
  const state = Store.getState<State>()
  if (!state) return
  for (const downloadToken of [selectRegionCode(state), selectHorsSeriesCode(state)]) {
    if (downloadToken) await Store.dispatch(fetchPublicationsStart(downloadToken))
  }
}
