import {createAction} from '@reduxjs/toolkit'
import {call, putResolve} from 'redux-saga/effects'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {SAVED_LISTS} from '#/backend/articles/saved-lists-key'
import {queryClient} from '#/core/store/query-client'

import {tellPages} from './after-login'

/** Forgets what opens the card lists of this reader. */
export const deleteSavedCredentials = createAction('DELETE_SAVE_CREDENTIALS')

/** The reader's bookmarks; a list on the screen is fetched afresh. */
const clearBookMarkCache = () => queryClient.resetQueries({queryKey: [SAVED_LISTS]})

/** The state has forgotten the reader already; this tells everyone else. */
export function* logoutFlow() {
  AnalyticsBaseManager.onLogout()
  AnalyticsBaseManager.setUserData()
  tellPages()
  yield putResolve(deleteSavedCredentials())
  yield call(clearBookMarkCache)
}
