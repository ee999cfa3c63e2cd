import type {ExternalCard, ExternalCardCredential} from '#/backend/card-lists/card-list.types'
import {TError} from '#/backend/errors/coded-error'
import {EExternalCredentialsType} from '#/card-lists/card-enums'

export interface AppliedCredentials {
  /** The URL of the card's content. */
  url?: string
  userAgent?: string
  authorizationHeader?: string
}

type ApplySecret = (applied: AppliedCredentials, secret: string) => AppliedCredentials

const secretAppliers: Record<string, ApplySecret> = {
  [EExternalCredentialsType.USER_AGENT_APPEND]: (applied, secret) => ({
    ...applied,
    userAgent: (applied.userAgent ?? '') + secret,
  }),
  [EExternalCredentialsType.URL_PATTERN_REPLACE]: (applied, secret) => ({
    ...applied,
    url: applied.url?.replace(/\{token\}/i, () => secret),
  }),
  [EExternalCredentialsType.AUTHORIZATION_HEADER]: (applied, secret) => ({
    ...applied,
    authorizationHeader: applied.authorizationHeader ? `${applied.authorizationHeader} ${secret}` : secret,
  }),
}

const appliersByLowerCaseType = new Map(Object.entries(secretAppliers).map(([type, apply]) => [type.toLowerCase(), apply]))

/** Rejects secrets with line breaks, which aren't allowed in headers and would crash the app on phones. */
const isValidSecret = (value: unknown): value is string => typeof value === 'string' && /^[^\r\n\0]+$/.test(value)

export function processAllCredentialsTypes({linkedContent}: ExternalCard, entries: ExternalCardCredential[]) {
  let applied: AppliedCredentials = {url: linkedContent?.url}
  for (const {type, secret} of entries) {
    if (!isValidSecret(secret)) throw new TError('E14001', new Error('A card credential has no valid secret'))
    const applySecret = appliersByLowerCaseType.get(String(type).toLowerCase())
    if (applySecret) applied = applySecret(applied, secret)
  }
  return applied
}
