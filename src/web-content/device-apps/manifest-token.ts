import {KJUR} from 'jsrsasign'

import {TError} from '#/backend/errors/coded-error'
import {base64ToBytes} from '#/platform/base64'

/** Signatures that only the holder of the private key can make. "none", and what both sides share a secret for, is none. */
const ALGORITHMS = ['RS256', 'RS384', 'RS512', 'PS256', 'PS384', 'PS512', 'ES256', 'ES384', 'ES512']

type JsonRecord = Record<string, unknown>

const toBase64 = (text = '') => text.replace(/-/g, '+').replace(/_/g, '/')

function readPart(part?: string): JsonRecord | null {
  try {
    const value = JSON.parse(new TextDecoder().decode(base64ToBytes(toBase64(part))))
    return typeof value === 'object' && value !== null && !Array.isArray(value) ? value : null
  } catch {
    return null
  }
}

function isSigned(token: string, publicKey: string, algorithm: unknown) {
  if (typeof algorithm !== 'string' || !ALGORITHMS.includes(algorithm)) return false
  try {
    return KJUR.jws.JWS.verify(token, publicKey, [algorithm])
  } catch {
    // It throws for a key of another kind, and for some damaged signatures.
    return false
  }
}

/** Reads a signed token, and tells whether the holder of the key signed it. The key may be written on one line. */
export function validateJwtIntegrity(token: string, publicKey: string) {
  const parts = token.split('.')
  const header = readPart(parts[0])
  if (!header) throw new TError('D11001')
  return {header, payload: readPart(parts[1]), isValid: parts.length === 3 && isSigned(token, publicKey, header.alg)}
}
