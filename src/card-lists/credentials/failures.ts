import type {ExternalCard} from '#/backend/card-lists/card-list.types'
import type {ErrorCode} from '#/backend/errors/catalogue'
import {isTError, type TError} from '#/backend/errors/coded-error'
import {ErrorCodes} from '#/backend/errors/error-alerts'
import type {OpenLinkedContent, OpenSubCardList} from '#/card-lists/opening/opening.types'
import {config} from '#/core/config/config'

import type {WaitingCard, WaitingSubList} from './credentials-slice'

/** Both handlers ask the user to sign in. After that, the card or list is requested again. */
export type OnCredentialsRefused = (refusal: {logout: boolean; processCredentials: WaitingCard}) => void
export type OnEndpointRefused = (refusal: {logout: boolean; processEndpoint: WaitingSubList}) => void

const NOT_SIGNED_IN: ErrorCode = 'E14009'
/** Error codes of a login that is no longer valid. */
const NEW_LOGIN_NEEDED: ErrorCode[] = ['E14003', 'E14004', 'E14005', 'E14006', 'E14007', 'E14008']

export const showCredentialsError = (error: unknown) => {
  if (isTError(error)) error.withAlert()
}

export function handleCredentialsError(
  error: TError,
  cardInfo: ExternalCard,
  react: OnCredentialsRefused,
  openLinkedContent: OpenLinkedContent,
) {
  const logout = NEW_LOGIN_NEEDED.includes(error.code)
  if (logout || error.code === NOT_SIGNED_IN) react({logout, processCredentials: {cardInfo, openLinkedContent}})
  if (error.code !== NOT_SIGNED_IN) showCredentialsError(error)
}

export function handleCardListsEndpointError(
  error: TError,
  react: OnEndpointRefused,
  openSubCardList: OpenSubCardList,
  url: string,
  name: string,
) {
  const logout = NEW_LOGIN_NEEDED.includes(error.code)
  if (!logout && error.code !== NOT_SIGNED_IN) return showCredentialsError(error)
  if (config.authenticationLess) return ErrorCodes.codeAlert('E15001')
  if (logout) showCredentialsError(error)
  react({logout, processEndpoint: {openSubCardList, name, url}})
}
