import type {CreateUuid} from './uuid.types'

/** `crypto.randomUUID` is missing on pages without HTTPS. */
export const createUuid: CreateUuid = () => {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  // The standard requires the version (4) and the variant in these bits.
  bytes[6] = (bytes[6]! & 15) | 64
  bytes[8] = (bytes[8]! & 63) | 128
  const digits = [...bytes].map(byte => byte.toString(16).padStart(2, '0')).join('')
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
