export const RATE = 11025

/** Encodes samples between -1 and 1 as a WAV file with one channel and 8 bits per sample. */
export function toWav(samples: Float32Array) {
  const head = Buffer.alloc(44)
  head.write('RIFF', 0)
  head.writeUInt32LE(36 + samples.length, 4)
  head.write('WAVEfmt ', 8)
  head.writeUInt32LE(16, 16)
  head.writeUInt16LE(1, 20)
  head.writeUInt16LE(1, 22)
  head.writeUInt32LE(RATE, 24)
  head.writeUInt32LE(RATE, 28)
  head.writeUInt16LE(1, 32)
  head.writeUInt16LE(8, 34)
  head.write('data', 36)
  head.writeUInt32LE(samples.length, 40)
  const body = Buffer.alloc(samples.length)
  samples.forEach((sample, at) => (body[at] = 128 + 127 * Math.max(-1, Math.min(1, sample))))
  return Buffer.concat([head, body])
}
