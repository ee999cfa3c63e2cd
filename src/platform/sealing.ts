import {AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync} from 'expo-crypto'
import * as SecureStore from 'expo-secure-store'

import {base64ToBytes} from './base64'
import {retryWhenActive} from './retry-when-active'
import {SEALED_PREFIX, type Sealing} from './sealing.types'

const KEY_NAME = 'sealing-key'
/** Keeps the key readable when a push message starts the app on a locked phone. */
const KEYCHAIN_OPTIONS = {keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK}

let keyPromise: Promise<AESEncryptionKey> | undefined

/** Returns the encryption key. Creates a new key only if the secure store has none. A failed read is retried at the next call. */
function getKey() {
  keyPromise ??= readOrCreateKey().catch(error => {
    keyPromise = undefined
    throw error
  })
  return keyPromise
}

async function readOrCreateKey() {
  const storedKey = await SecureStore.getItemAsync(KEY_NAME, KEYCHAIN_OPTIONS)
  if (storedKey) return AESEncryptionKey.import(storedKey, 'base64')
  const newKey = await AESEncryptionKey.generate()
  await SecureStore.setItemAsync(KEY_NAME, await newKey.encoded('base64'), KEYCHAIN_OPTIONS)
  return newKey
}

export const encryptOnPhone: Sealing['encryptOnPhone'] = async text => {
  const encrypted = await aesEncryptAsync(new TextEncoder().encode(text), await getKey())
  return SEALED_PREFIX + (await encrypted.combined('base64'))
}

export const decryptOnPhone: Sealing['decryptOnPhone'] = async text => {
  if (!text.startsWith(SEALED_PREFIX)) return text
  // On Android, `fromCombined` doesn't accept a string, contrary to its types.
  const encrypted = AESSealedData.fromCombined(base64ToBytes(text.slice(SEALED_PREFIX.length)))
  const bytes = await aesDecryptAsync(encrypted, await retryWhenActive(getKey), {output: 'bytes'})
  // On old Android versions, the result is longer than the decrypted text.
  const textLength = encrypted.combinedSize - encrypted.ivSize - encrypted.tagSize
  return new TextDecoder().decode(bytes.subarray(0, textLength))
}
