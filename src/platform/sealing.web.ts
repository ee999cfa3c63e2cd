import type {Sealing} from './sealing.types'

/** Browsers have no key store that is inaccessible to scripts, so texts are not encrypted. */
export const encryptOnPhone: Sealing['encryptOnPhone'] = async text => text
export const decryptOnPhone: Sealing['decryptOnPhone'] = async text => text
