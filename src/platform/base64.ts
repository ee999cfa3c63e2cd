const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'
const VALUE_BY_CODE = new Uint8Array(256)
for (let index = 0; index < ALPHABET.length; index++) VALUE_BY_CODE[ALPHABET.charCodeAt(index)] = index

/** Decodes a Base64 text. Invalid characters count as 0. */
export const base64ToBytes = (text: string): Uint8Array<ArrayBuffer> => {
  const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0
  const bytes = new Uint8Array(Math.floor((text.length * 3) / 4) - padding)
  for (let textIndex = 0, byteIndex = 0; byteIndex < bytes.length; textIndex += 4) {
    // Without padding, the last group may be incomplete. The missing values are undefined, which counts as 0 here.
    const group =
      (VALUE_BY_CODE[text.charCodeAt(textIndex)]! << 18) |
      (VALUE_BY_CODE[text.charCodeAt(textIndex + 1)]! << 12) |
      (VALUE_BY_CODE[text.charCodeAt(textIndex + 2)]! << 6) |
      VALUE_BY_CODE[text.charCodeAt(textIndex + 3)]!
    bytes[byteIndex++] = group >> 16
    bytes[byteIndex++] = group >> 8
    bytes[byteIndex++] = group
  }
  return bytes
}

// JavaScript engines limit the number of arguments of a function call.
const CHUNK_SIZE = 0x8000

export const bytesToBase64 = (bytes: Uint8Array): string => {
  const chunks: string[] = []
  for (let start = 0; start < bytes.length; start += CHUNK_SIZE) {
    chunks.push(String.fromCharCode(...bytes.subarray(start, start + CHUNK_SIZE)))
  }
  return btoa(chunks.join(''))
}
