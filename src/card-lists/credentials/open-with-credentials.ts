import type {ExternalCard} from '#/backend/card-lists/card-list.types'
import {isTError, showErrorAlert} from '#/backend/errors/coded-error'
import {deleteSavedCredentials} from '#/backend/login/logout-flow'
import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectSubscriptionId} from '#/backend/user/user-selectors'
import type {OpenLinkedContent} from '#/card-lists/opening/opening.types'
import {isSuperseded, createOpenRequest} from '#/core/navigation/open-request'
import {Store} from '#/core/store/store'

import {logoutShowLoginForCredentials, saveCredentials, selectCredentials, type WithCardList} from './credentials-slice'
import type {OnCredentialsRejected} from './failures'
import {startProcessCardCredentials} from './gather-credentials'

/** Opens a card's content with its credentials, unless the user has opened something else meanwhile. */
export async function openWithCredentials(card: ExternalCard, openLinkedContent: OpenLinkedContent, isUserWaiting = () => true) {
  const openRequest = createOpenRequest()
  const canStillOpen = () => !isSuperseded(openRequest) && isUserWaiting()
  const state = Store.getState<WithUserInfo & WithCardList>()!
  const requestSignIn: OnCredentialsRejected = rejection =>
    void Store.dispatch(logoutShowLoginForCredentials({...rejection, canStillOpen}))
  try {
    // If the user has to sign in first, this calls `requestSignIn` and returns undefined. The card is opened after the sign-in.
    const credentials = await startProcessCardCredentials(
      card,
      selectSubscriptionId(state),
      requestSignIn,
      openLinkedContent,
      selectCredentials(state),
    )
    if (!credentials) return
    const {allCredentials, url, userAgent, authorizationHeader} = credentials
    await Store.dispatch(saveCredentials(allCredentials))
    if (canStillOpen()) await openLinkedContent(url, userAgent, authorizationHeader)
  } catch (error) {
    // The next attempt then fetches new credentials instead of reusing the stored ones.
    await Store.dispatch(deleteSavedCredentials())
    if (isTError(error)) showErrorAlert(error)
  }
}
