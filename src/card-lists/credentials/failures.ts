import type {ExternalCard} from '#/backend/card-lists/card-list.types'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {showErrorAlert, type TError} from '#/backend/errors/coded-error'
import {ErrorCodes} from '#/backend/errors/error-alerts'
import type {OpenLinkedContent, OpenSubCardList} from '#/card-lists/opening/opening.types'
import {config} from '#/core/config/config'

import type {PendingCard, PendingSubList} from './credentials-slice'

/** Both handlers ask the user to sign in. After that, the card or list is requested again. */
export type OnCredentialsRejected = (rejection: {logout: boolean; processCredentials: PendingCard}) => void
export type OnEndpointRejected = (rejection: {logout: boolean; processEndpoint: PendingSubList}) => void

const NOT_SIGNED_IN_CODE: ErrorCode = 'E14009'
/** Error codes of a login that is no longer valid. */
const INVALID_LOGIN_CODES: ErrorCode[] = ['E14003', 'E14004', 'E14005', 'E14006', 'E14007', 'E14008']

/**
 * Called if a card couldn't be opened. If the user has to sign in, `onRejected` shows the login and then opens the card. No error
 * is displayed if the user simply isn't signed in yet.
 */
export function handleCredentialsError(
  error: TError,
  cardInfo: ExternalCard,
  onRejected: OnCredentialsRejected,
  openLinkedContent: OpenLinkedContent,
) {
  const isLoginInvalid = INVALID_LOGIN_CODES.includes(error.code)
  const isNotSignedIn = error.code === NOT_SIGNED_IN_CODE
  const needsSignIn = isLoginInvalid || isNotSignedIn
  // After the sign-in, the credentials of this card are requested again.
  if (needsSignIn) onRejected({logout: isLoginInvalid, processCredentials: {cardInfo, openLinkedContent}})
  if (!isNotSignedIn) showErrorAlert(error)
}

/**
 * Called if a list couldn't be fetched. If the user has to sign in, `onRejected` shows the login and then opens the list. No
 * error is displayed if the user simply isn't signed in yet.
 */
export function handleCardListsEndpointError(
  error: TError,
  onRejected: OnEndpointRejected,
  openSubCardList: OpenSubCardList,
  url: string,
  name: string,
) {
  const isLoginInvalid = INVALID_LOGIN_CODES.includes(error.code)
  const needsSignIn = isLoginInvalid || error.code === NOT_SIGNED_IN_CODE
  if (!needsSignIn) return showErrorAlert(error)
  // The user can't sign in, because this app has no login.
  if (config.authenticationLess) return ErrorCodes.codeAlert('E15001')
  if (isLoginInvalid) showErrorAlert(error)
  // After the sign-in, the list is requested again from this URL.
  onRejected({logout: isLoginInvalid, processEndpoint: {openSubCardList, name, url}})
}
