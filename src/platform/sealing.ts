import {AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync} from 'expo-crypto'
import * as SecureStore from 'expo-secure-store'

import {base64ToBytes} from './base64'
import {retryWhenActive} from './retry-when-active'
import {SEAL, type Sealing} from './sealing.types'

const KEY_NAME = 'sealing-key'
/** Keeps the key readable when a push message starts the app on a locked phone. */
const options = {keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK}

let key: Promise<AESEncryptionKey> | undefined

/** Returns the encryption key. Creates a new key only if the secure store has none. A failed read is retried at the next call. */
function getKey() {
  key ??= readOrMakeKey().catch(error => {
    key = undefined
    throw error
  })
  return key
}

async function readOrMakeKey() {
  const known = await SecureStore.getItemAsync(KEY_NAME, options)
  if (known) return AESEncryptionKey.import(known, 'base64')
  const made = await AESEncryptionKey.generate()
  await SecureStore.setItemAsync(KEY_NAME, await made.encoded('base64'), options)
  return made
}

export const seal: Sealing['seal'] = async text => {
  const sealed = await aesEncryptAsync(new TextEncoder().encode(text), await getKey())
  return SEAL + (await sealed.combined('base64'))
}

export const unseal: Sealing['unseal'] = async text => {
  if (!text.startsWith(SEAL)) return text
  // On Android, `fromCombined` doesn't accept a string, contrary to its types.
  const sealed = AESSealedData.fromCombined(base64ToBytes(text.slice(SEAL.length)))
  const bytes = await aesDecryptAsync(sealed, await retryWhenActive(getKey), {output: 'bytes'})
  // On old Android versions, the result is longer than the decrypted text.
  return new TextDecoder().decode(bytes.subarray(0, sealed.combinedSize - sealed.ivSize - sealed.tagSize))
}
