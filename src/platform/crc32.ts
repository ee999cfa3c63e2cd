const POLYNOMIAL = 0xedb88320
/** The checksum of each possible byte. */
const TABLE = Uint32Array.from({length: 256}, (_none, byte) => {
  let checksum = byte
  for (let bit = 0; bit < 8; bit++) checksum = (checksum >>> 1) ^ (checksum & 1 ? POLYNOMIAL : 0)
  return checksum
})

/** The checksum that ZIP archives contain for each file. */
export function crc32(bytes: Uint8Array) {
  let checksum = ~0
  for (let index = 0; index < bytes.length; index++) checksum = (checksum >>> 8) ^ TABLE[(checksum ^ bytes[index]!) & 0xff]!
  return ~checksum >>> 0
}
