import type {Sealing} from './sealing.types'

/** Browsers have no key store that is inaccessible to scripts, so texts are not encrypted. */
export const seal: Sealing['seal'] = async text => text
export const unseal: Sealing['unseal'] = async text => text
