const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'
const VALUES = new Uint8Array(256)
for (let index = 0; index < ALPHABET.length; index++) VALUES[ALPHABET.charCodeAt(index)] = index

/** Decodes a Base64 text. Invalid characters count as 0. */
export const base64ToBytes = (text: string): Uint8Array<ArrayBuffer> => {
  const padding = text.endsWith('==') ? 2 : text.endsWith('=') ? 1 : 0
  const bytes = new Uint8Array(Math.floor((text.length * 3) / 4) - padding)
  for (let from = 0, to = 0; to < bytes.length; from += 4) {
    const group =
      (VALUES[text.charCodeAt(from)]! << 18) |
      (VALUES[text.charCodeAt(from + 1)]! << 12) |
      (VALUES[text.charCodeAt(from + 2) & 255]! << 6) |
      VALUES[text.charCodeAt(from + 3) & 255]!
    bytes[to++] = group >> 16
    bytes[to++] = group >> 8
    bytes[to++] = group
  }
  return bytes
}

// JavaScript engines limit the number of arguments of a function call.
const CHUNK_SIZE = 0x8000

export const bytesToBase64 = (bytes: Uint8Array): string => {
  const parts: string[] = []
  for (let from = 0; from < bytes.length; from += CHUNK_SIZE) {
    parts.push(String.fromCharCode(...bytes.subarray(from, from + CHUNK_SIZE)))
  }
  return btoa(parts.join(''))
}
