import {createAction} from '@reduxjs/toolkit'
import {call, putResolve} from 'redux-saga/effects'

import {AnalyticsBaseManager} from '#/analytics/hub'
import {SAVED_LISTS} from '#/backend/articles/saved-lists-key'
import {setUserInfoValue, USER_LOGGED_IN} from '#/backend/user/user-info-store'
import {queryClient} from '#/core/store/query-client'

/** Forgets what opens the card lists of this reader. */
export const deleteSavedCredentials = createAction('DELETE_SAVE_CREDENTIALS')

/** The reader's bookmarks; a list on the screen is fetched afresh. */
const clearBookMarkCache = () => queryClient.resetQueries({queryKey: [SAVED_LISTS]})

/** Screens and hosted pages that go by this look at it, not at the state. */
export const tellOfNoReader = () => setUserInfoValue({[USER_LOGGED_IN]: false})

/** The state has forgotten the reader already; this tells everyone else. */
export function* logoutFlow() {
  AnalyticsBaseManager.onLogout()
  AnalyticsBaseManager.setUserData()
  tellOfNoReader()
  yield putResolve(deleteSavedCredentials())
  yield call(clearBookMarkCache)
}
