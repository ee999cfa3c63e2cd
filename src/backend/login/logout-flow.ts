import {createAction} from '@reduxjs/toolkit'
import {call, putResolve} from 'redux-saga/effects'

import {SAVED_LISTS} from '#/backend/articles/saved-lists-key'
import {queryClient} from '#/core/store/query-client'

import {updateLoginStateOfWebPages} from './after-login'
import {logoutJourneys} from './external/journeys'

/** Deletes the credentials for the user's card lists. */
export const deleteSavedCredentials = createAction('DELETE_SAVE_CREDENTIALS')

/** Clears the user's bookmarks from the cache. Lists on the screen are fetched again. */
const clearBookMarkCache = () => queryClient.resetQueries({queryKey: [SAVED_LISTS]})

/** Cleans up after a logout. The reducers have already removed the user's data from the state. */
export function* logoutFlow() {
  // If the publisher's logout page was opened, the subscription id has been stored for the next start.
  logoutJourneys.endAll()
  updateLoginStateOfWebPages()
  yield putResolve(deleteSavedCredentials())
  yield call(clearBookMarkCache)
}
