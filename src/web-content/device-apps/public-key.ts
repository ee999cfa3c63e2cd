import {bytesToNumberBE} from '@noble/curves/utils.js'
import {bytesToHex} from '@noble/hashes/utils.js'

import {base64ToBytes} from '#/platform/base64'

/** Splits DER data into the contents of its consecutive values. */
function readValues(bytes: Uint8Array) {
  const values: Uint8Array[] = []
  for (let start = 0; start < bytes.length;) {
    const size = bytes[start + 1]!
    const digits = size > 0x7f ? size - 0x80 : 0
    const content = start + 2 + digits
    const end = content + (digits ? Number(bytesToNumberBE(bytes.subarray(start + 2, content))) : size)
    values.push(bytes.subarray(content, end))
    start = end
  }
  return values
}

const readList = (bytes: Uint8Array) => readValues(readValues(bytes)[0]!)

/** Returns the object identifier of a PEM key's algorithm or curve, and the key itself. */
export function readPublicKey(pem: string) {
  const [, base64 = ''] = /-----BEGIN PUBLIC KEY-----([^-]+)-----END PUBLIC KEY-----/.exec(pem) ?? []
  const [algorithm, bits] = readList(base64ToBytes(base64.replace(/\s/g, '')))
  const [kind, curve] = readValues(algorithm!)
  return {kind: bytesToHex(curve?.length ? curve : kind!), value: bits!.subarray(1)}
}

export function readRsaKey(value: Uint8Array) {
  const [n, e] = readList(value).map(bytesToNumberBE)
  return {n: n!, e: e!}
}
