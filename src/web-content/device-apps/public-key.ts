import {bytesToNumberBE} from '@noble/curves/utils.js'
import {bytesToHex} from '@noble/hashes/utils.js'

import {base64ToBytes} from '#/platform/base64'

/**
 * Splits DER data into the contents of its consecutive values. Each value has a type byte, a length and a content. A length above
 * 127 doesn't fit into one byte. The first byte is then 128 plus the number of bytes that follow with the length.
 */
function readValues(bytes: Uint8Array) {
  const values: Uint8Array[] = []
  for (let offset = 0; offset < bytes.length;) {
    const lengthByte = bytes[offset + 1]!
    const extraLengthBytes = lengthByte > 127 ? lengthByte - 128 : 0
    const contentStart = offset + 2 + extraLengthBytes
    const longLength = bytes.subarray(offset + 2, contentStart)
    const length = extraLengthBytes ? Number(bytesToNumberBE(longLength)) : lengthByte
    const contentEnd = contentStart + length
    values.push(bytes.subarray(contentStart, contentEnd))
    offset = contentEnd
  }
  return values
}

/** Returns the elements of a list. In DER data, a list is a single value whose content consists of further values. */
const readListElements = (list: Uint8Array) => {
  const [content] = readValues(list)
  return readValues(content!)
}

/** Returns the object identifier of a PEM key's algorithm or curve, and the key itself. */
export function readPublicKey(pem: string) {
  const [, base64 = ''] = /-----BEGIN PUBLIC KEY-----([^-]+)-----END PUBLIC KEY-----/.exec(pem) ?? []
  const [algorithm, bitString] = readListElements(base64ToBytes(base64.replace(/\s/g, '')))
  // `algorithm` is a list too, but `readListElements()` has already removed its type and length bytes.
  const [oid, curveOid] = readValues(algorithm!)
  // RSA keys have no curve. The first byte of a bit string is the number of unused bits.
  return {oid: bytesToHex(curveOid?.length ? curveOid : oid!), key: bitString!.subarray(1)}
}

/** Returns the modulus `n` and the exponent `e`. */
export function readRsaKey(key: Uint8Array) {
  const [n, e] = readListElements(key).map(bytesToNumberBE)
  return {n: n!, e: e!}
}
