import {fetchCredentials} from '#/backend/card-lists/card-list-calls'
import type {ExternalCard, ExternalCardCredential} from '#/backend/card-lists/card-list.types'
import {isTError, TError} from '#/backend/errors/coded-error'
import {EExternalCredentialsType} from '#/card-lists/card-enums'
import type {OpenLinkedContent} from '#/card-lists/opening/opening.types'
import {isInternetAccessible} from '#/core/device/connection-info'

import {type AppliedCredentials, processAllCredentialsTypes} from './apply-credentials'
import {handleCredentialsError, type OnCredentialsRefused} from './failures'

export interface ProcessedCardCredentials extends AppliedCredentials {
  allCredentials: ExternalCardCredential[]
}

const ENDPOINT = EExternalCredentialsType.CREDENTIALS.toLowerCase()
const KINDS = Object.values(EExternalCredentialsType).map(type => type.toLowerCase())

/** Collects the credentials for a card's content. Returns undefined after an error, which has already been shown to the user. */
export async function startProcessCardCredentials(
  card: ExternalCard,
  subscriptionId: number,
  react: OnCredentialsRefused,
  openLinkedContent: OpenLinkedContent,
  stored: ExternalCardCredential[],
): Promise<ProcessedCardCredentials | undefined> {
  try {
    if (!isInternetAccessible()) throw new TError('E14012')
    const allCredentials = await gather(card.linkedContent?.credentials ?? [], subscriptionId, stored)
    return allCredentials && {...processAllCredentialsTypes(card, allCredentials), allCredentials}
  } catch (error) {
    handleCredentialsError(isTError(error) ? error : new TError('E14001', error), card, react, openLinkedContent)
  }
}

async function gather(entries: ExternalCardCredential[], subscriptionId: number, stored: ExternalCardCredential[]) {
  const gathered: ExternalCardCredential[] = []
  for (const entry of entries) {
    const type = String(entry.type).toLowerCase()
    if (type !== ENDPOINT) {
      if (KINDS.includes(type)) gathered.push(entry)
      continue
    }
    const fetched = await fromEndpoint(entry.url, subscriptionId, stored)
    if (!fetched) return undefined
    gathered.push(...fetched)
  }
  return gathered
}

/** Returns undefined if the response has no credentials. */
async function fromEndpoint(source: string | undefined, subscriptionId: number, stored: ExternalCardCredential[]) {
  if (!source) throw new TError('E14001', new Error('A credentials endpoint has no URL'))
  // A browser window may have stored credentials for the previous user before it noticed that the user had changed in another
  // window.
  const known = stored.filter(entry => entry.source === source && entry.subscriptionId === subscriptionId && isValid(entry))
  if (known.length > 0) return known
  const reply = await fetchCredentials(source, subscriptionId)
  if (!reply) return []
  return Array.isArray(reply.credentials) ? reply.credentials.map(entry => ({...entry, source, subscriptionId})) : undefined
}

const isValid = ({expiresIn}: ExternalCardCredential) => Date.now() / 1000 < parseInt(String(expiresIn), 10)
