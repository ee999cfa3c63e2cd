import isEqual from 'fast-deep-equal'
import {call, put, putResolve, take} from 'redux-saga/effects'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectEmail, selectSubscriptionUserReference} from '#/backend/user/user-selectors'
import {Store} from '#/core/store/store'
import {typedSelect} from '#/core/store/typed-effects'
import {onEvery, catchAndLog} from '#/core/store/watchers'
import {isOtherUser, type PageUser} from '#/platform/web-view/other-user'
import {webStorage} from '#/platform/web-view/web-storage'
import {createUuid} from '#/platform/uuid'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'

import {otherUserSignedIn, setWebStorageId, type WithExternalWebContent} from './module-state'

const selectPageUser = (state: WithUserInfo & WithExternalWebContent): PageUser => ({
  email: selectEmail(state),
  reference: selectSubscriptionUserReference(state),
  storageId: state.externalWebContent?.webStorageId,
})

/** Deletes the data that web pages have stored for previous users. */
export async function removeOldStorage() {
  if (!webStorage) return
  // Storage that other windows create from now on isn't in this list, so it is kept.
  const oldStorageIds = webStorage.findIds()
  // Persists the sign-out first. If the window were closed before that, the user would still be signed in at the next start, but
  // without their data. This also loads what other windows have persisted, for example a new storage id.
  await Store.flushPersistor()
  // Removes these storages, except for the current one.
  webStorage.removeOthers(oldStorageIds)
}

/**
 * Whether this window must create a new storage id, because the user has signed out here or the state has been reset. If the user
 * has signed out in another window, that window creates the id, and this window receives it together with the sign-out.
 */
function mustCreateStorageId(previousUser: PageUser, currentUser: PageUser) {
  if (currentUser.storageId === undefined) return true
  const hasSignedOut = !!previousUser.email && (!currentUser.email || isOtherUser(previousUser, currentUser))
  return hasSignedOut && currentUser.storageId === previousUser.storageId
}

/**
 * Watches who is signed in, in this window or in another one. In a browser, web pages get a new, empty storage when the user
 * signs out, when another user signs in, and after a full reset. If nobody was signed in before, a sign-in doesn't change the
 * storage.
 */
export function* userChangeFlow() {
  yield onEvery(otherUserSignedIn, useExternalWebContentSessionStore.getState().reloadAllPages)
  let previousUser: PageUser = yield* typedSelect(selectPageUser)
  if (webStorage && previousUser.storageId === undefined) {
    const isSignedIn = !!previousUser.email
    yield call(catchAndLog(webStorage.migrate), isSignedIn)
    // After an update from a release without storage ids, several windows may start at the same time. They must all use the same
    // id, so it isn't random.
    yield putResolve(setWebStorageId(''))
    previousUser = yield* typedSelect(selectPageUser)
  }
  webStorage?.setUser(previousUser)
  let lastSignedInUser = previousUser
  while (true) {
    yield take('*')
    let currentUser: PageUser = yield* typedSelect(selectPageUser)
    if (isEqual(currentUser, previousUser)) continue
    if (webStorage && mustCreateStorageId(previousUser, currentUser)) {
      yield putResolve(setWebStorageId(createUuid()))
      currentUser = yield* typedSelect(selectPageUser)
    }
    webStorage?.setUser(currentUser)
    const hasNewStorage = currentUser.storageId !== previousUser.storageId
    if (hasNewStorage) void removeOldStorage()
    // A sign-in doesn't create a new storage. If there is one although nobody was signed in here, a user has signed in and out in
    // another window, or the app was reset. The open pages must then be reloaded too.
    const wasStorageReplacedWhileSignedOut = !previousUser.email && hasNewStorage
    const hasOtherUser = isOtherUser(lastSignedInUser, currentUser) || wasStorageReplacedWhileSignedOut
    previousUser = currentUser
    if (currentUser.email) lastSignedInUser = currentUser
    if (hasOtherUser) yield put(otherUserSignedIn({mustClearStorage: !webStorage}))
  }
}
