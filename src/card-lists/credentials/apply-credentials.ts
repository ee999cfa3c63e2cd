import type {ExternalCard, ExternalCardCredential} from '#/backend/card-lists/card-list.types'
import {TError} from '#/backend/errors/coded-error'
import {EExternalCredentialsType} from '#/card-lists/card-enums'

export interface AppliedCredentials {
  /** The URL of the card's content. */
  url?: string
  userAgent?: string
  authorizationHeader?: string
}

type AddSecret = (request: AppliedCredentials, secret: string) => AppliedCredentials

const addSecretByType: Record<string, AddSecret> = {
  [EExternalCredentialsType.USER_AGENT_APPEND]: (request, secret) => ({
    ...request,
    userAgent: (request.userAgent ?? '') + secret,
  }),
  [EExternalCredentialsType.URL_PATTERN_REPLACE]: (request, secret) => ({
    ...request,
    url: request.url?.replace(/\{token\}/i, () => secret),
  }),
  [EExternalCredentialsType.AUTHORIZATION_HEADER]: (request, secret) => ({
    ...request,
    authorizationHeader: request.authorizationHeader ? `${request.authorizationHeader} ${secret}` : secret,
  }),
}

const addSecretByLowerCaseType = new Map(
  Object.entries(addSecretByType).map(([type, addSecret]) => [type.toLowerCase(), addSecret]),
)

/** Rejects secrets with line breaks, which aren't allowed in headers and would crash the app on phones. */
const isValidSecret = (value: unknown): value is string => typeof value === 'string' && /^[^\r\n\0]+$/.test(value)

/** Adds the secrets to the URL, user agent or authorization header of the request for the card's content. */
export function processAllCredentialsTypes({linkedContent}: ExternalCard, entries: ExternalCardCredential[]) {
  let request: AppliedCredentials = {url: linkedContent?.url}
  for (const {type, secret} of entries) {
    if (!isValidSecret(secret)) throw new TError('E14001', new Error('A card credential has no valid secret'))
    const addSecret = addSecretByLowerCaseType.get(String(type).toLowerCase())
    if (addSecret) request = addSecret(request, secret)
  }
  return request
}
