import {host, isIos, copyBytes} from './host'
import {assertUnlocked} from './lock'
import {NativeModule, SharedObject} from './objects'

const {secrets} = host.storage

const getAtOnce = (key: string) => {
  assertUnlocked()
  return secrets.get(key) ?? null
}

const secureStore = {
  ...{AFTER_FIRST_UNLOCK: 0, WHEN_UNLOCKED: 1},
  getValueWithKeySync: getAtOnce,
  setValueWithKeySync: (value: string, key: string) => void secrets.set(key, value),
  getValueWithKeyAsync: async (key: string) => getAtOnce(key),
  setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
  deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
}

/** Doesn't encrypt anything, because the tests only check that stored values can be read again. */
class SealedData extends SharedObject {
  readonly combinedSize: number
  readonly ivSize = 0
  readonly tagSize = 0
  constructor(readonly content: Uint8Array) {
    super()
    this.combinedSize = content.length
  }
  static fromCombined(combined: string | Uint8Array) {
    if (typeof combined !== 'string') return new SealedData(combined)
    if (isIos) return new SealedData(copyBytes(host.fromBase64(combined)))
    throw new Error('Cannot convert provided JavaScriptValue to the Kotlin type: Value is a string, expected an Object')
  }
  combined = async () => host.toBase64(this.content)
}

/** Adds extra bytes for the authentication tag, as old versions of Android do. */
function withRoom(content: Uint8Array) {
  const bytes = new Uint8Array(content.length + 32)
  bytes.set(content)
  return bytes
}

class EncryptionKey extends SharedObject {
  static generate = async () => new EncryptionKey()
  static import = async () => new EncryptionKey()
  encoded = async () => 'a2V5'
}

const randomByte = () => Math.floor(Math.random() * 256)

export const randomUUID = () =>
  'xxxxxxxx-xxxx-4xxx-8xxx-xxxxxxxxxxxx'.replace(/x/g, () => Math.floor(Math.random() * 16).toString(16))

export const secretModules = {
  ExpoSecureStore: Object.assign(new NativeModule(), secureStore),
  ExpoCrypto: Object.assign(new NativeModule(), {
    randomUUID,
    getRandomValues: (values: Uint8Array) => void values.forEach((_, index) => (values[index] = randomByte())),
  }),
  ExpoCryptoAES: Object.assign(new NativeModule(), {
    ...{EncryptionKey, SealedData},
    encryptAsync: async (content: Uint8Array) => new SealedData(content),
    decryptAsync: async ({content}: SealedData) => (isIos ? content : withRoom(content)),
  }),
}
