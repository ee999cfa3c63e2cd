const TABLE = Uint32Array.from({length: 256}, (_none, byte) => {
  let value = byte
  for (let bit = 0; bit < 8; bit++) value = (value >>> 1) ^ (value & 1 ? 0xedb88320 : 0)
  return value
})

/** The checksum that ZIP archives contain for each file. */
export function crc32(bytes: Uint8Array) {
  let value = ~0
  for (let at = 0; at < bytes.length; at++) value = (value >>> 8) ^ TABLE[(value ^ bytes[at]!) & 0xff]!
  return ~value >>> 0
}
