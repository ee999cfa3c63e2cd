import {p256, p384, p521} from '@noble/curves/nist.js'
import {sha256, sha384, sha512} from '@noble/hashes/sha2.js'
import {mgf1, PKCS1_SHA256, PKCS1_SHA384, PKCS1_SHA512, PSS} from 'micro-rsa-dsa-dh/rsa.js'

import {readPublicKey, readRsaKey} from './public-key'

interface Algorithm {
  /** Object identifier (OID) that a public key for this algorithm must contain. */
  keyOid: string
  verifySignature: (signature: Uint8Array, text: Uint8Array, key: Uint8Array) => boolean
}

const createRsaAlgorithm = ({verify}: Pick<typeof PKCS1_SHA256, 'verify'>): Algorithm => ({
  keyOid: '2a864886f70d010101',
  verifySignature: (signature, text, key) => verify(readRsaKey(key), text, signature),
})

const createCurveAlgorithm = ({verify}: typeof p256, keyOid: string): Algorithm => ({
  keyOid,
  // By default, the library rejects half of all valid signatures, as some blockchains do. JWTs don't have this restriction.
  verifySignature: (signature, text, key) => verify(signature, text, key, {lowS: false}),
})

/** Only asymmetric algorithms are accepted. With "none" or a shared secret (HS256 …), anyone could create a valid signature. */
const algorithms = new Map<unknown, Algorithm>([
  ['RS256', createRsaAlgorithm(PKCS1_SHA256)],
  ['RS384', createRsaAlgorithm(PKCS1_SHA384)],
  ['RS512', createRsaAlgorithm(PKCS1_SHA512)],
  ['PS256', createRsaAlgorithm(PSS(sha256, mgf1(sha256), sha256.outputLen))],
  ['PS384', createRsaAlgorithm(PSS(sha384, mgf1(sha384), sha384.outputLen))],
  ['PS512', createRsaAlgorithm(PSS(sha512, mgf1(sha512), sha512.outputLen))],
  ['ES256', createCurveAlgorithm(p256, '2a8648ce3d030107')],
  ['ES384', createCurveAlgorithm(p384, '2b81040022')],
  ['ES512', createCurveAlgorithm(p521, '2b81040023')],
])

/** Whether the owner of the key signed the text. Returns false if the algorithm doesn't match the key. */
export function isSignedBy(publicKey: string, algorithm: unknown, text: Uint8Array, signature: Uint8Array) {
  const {oid, key} = readPublicKey(publicKey)
  const supportedAlgorithm = algorithms.get(algorithm)
  return supportedAlgorithm?.keyOid === oid && supportedAlgorithm.verifySignature(signature, text, key)
}
