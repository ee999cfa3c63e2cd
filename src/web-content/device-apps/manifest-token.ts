import {utf8ToBytes} from '@noble/hashes/utils.js'

import type {ErrorCode} from '#/backend/errors/catalogue'
import {TError} from '#/backend/errors/coded-error'
import {isRecord} from '#/core/store/merge-objects'
import {base64ToBytes} from '#/platform/base64'

import {isSignedBy} from './is-signed-by'

const INVALID_TOKEN: ErrorCode = 'D11001'

const fromBase64Url = (text = '') => text.replace(/-/g, '+').replace(/_/g, '/')

function decodeTokenPart(encodedPart?: string) {
  try {
    const value: unknown = JSON.parse(new TextDecoder().decode(base64ToBytes(fromBase64Url(encodedPart))))
    return isRecord(value) ? value : null
  } catch {
    return null
  }
}

function hasValidSignature([header, payload, signature = '']: string[], publicKey: string, algorithm: unknown) {
  // `base64ToBytes` doesn't reject invalid characters.
  if (!/^[\w-]+$/.test(signature)) return false
  try {
    return isSignedBy(publicKey, algorithm, utf8ToBytes(`${header}.${payload}`), base64ToBytes(fromBase64Url(signature)))
  } catch {
    // The key or the signature is damaged.
    return false
  }
}

/** Decodes a signed token (JWT) and verifies its signature. The PEM key may be on a single line. */
export function validateJwtIntegrity(token: string, publicKey: string) {
  const tokenParts = token.split('.')
  const [encodedHeader, encodedPayload] = tokenParts
  const header = decodeTokenPart(encodedHeader)
  if (!header) throw new TError(INVALID_TOKEN)
  return {
    header,
    payload: decodeTokenPart(encodedPayload),
    isValid: tokenParts.length === 3 && hasValidSignature(tokenParts, publicKey, header.alg),
  }
}
