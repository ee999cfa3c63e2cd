import {bytesToNumberBE} from '@noble/curves/utils.js'
import {bytesToHex} from '@noble/hashes/utils.js'

import {base64ToBytes} from '#/platform/base64'

/** Splits DER data into the contents of its consecutive values. */
function readValues(bytes: Uint8Array) {
  const values: Uint8Array[] = []
  for (let offset = 0; offset < bytes.length;) {
    const lengthByte = bytes[offset + 1]!
    const extraLengthBytes = lengthByte > 0x7f ? lengthByte - 0x80 : 0
    const contentStart = offset + 2 + extraLengthBytes
    const contentEnd =
      contentStart + (extraLengthBytes ? Number(bytesToNumberBE(bytes.subarray(offset + 2, contentStart))) : lengthByte)
    values.push(bytes.subarray(contentStart, contentEnd))
    offset = contentEnd
  }
  return values
}

const readList = (bytes: Uint8Array) => readValues(readValues(bytes)[0]!)

/** Returns the object identifier of a PEM key's algorithm or curve, and the key itself. */
export function readPublicKey(pem: string) {
  const [, base64 = ''] = /-----BEGIN PUBLIC KEY-----([^-]+)-----END PUBLIC KEY-----/.exec(pem) ?? []
  const [algorithm, bitString] = readList(base64ToBytes(base64.replace(/\s/g, '')))
  const [oid, curveOid] = readValues(algorithm!)
  return {oid: bytesToHex(curveOid?.length ? curveOid : oid!), key: bitString!.subarray(1)}
}

export function readRsaKey(key: Uint8Array) {
  const [n, e] = readList(key).map(bytesToNumberBE)
  return {n: n!, e: e!}
}
