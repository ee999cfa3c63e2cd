import type {Sealing} from './sealing.types'

/** A browser has no key store that page scripts can't read, so texts stay as they are. */
export const seal: Sealing['seal'] = async text => text
export const unseal: Sealing['unseal'] = async text => text
