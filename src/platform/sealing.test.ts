import {beforeEach, expect, test, vi} from 'vitest'

/** Like Android's secure store: each service name has its own system key. Without that key, its values can't be read or written. */
const secureStore = {values: new Map<string, string>(), unusableServices: [] as string[], isBusy: false}

const DEFAULT_SERVICE = 'key_v1'
type Options = {keychainService?: string}

function checkService({keychainService = DEFAULT_SERVICE}: Options) {
  if (secureStore.unusableServices.includes(keychainService)) throw new Error('Invalid key blob')
  return keychainService
}

vi.mock('react-native', () => ({Platform: {OS: 'android'}}))
vi.mock('expo-secure-store', () => ({
  AFTER_FIRST_UNLOCK: 0,
  getItemAsync: async (name: string, options: Options) => {
    const value = secureStore.values.get(`${options.keychainService ?? DEFAULT_SERVICE}-${name}`)
    if (value) checkService(options)
    if (value && secureStore.isBusy) throw new Error('System error')
    return value ?? null
  },
  setItemAsync: async (name: string, value: string, options: Options) =>
    void secureStore.values.set(`${checkService(options)}-${name}`, value),
}))

let keyCount = 0
/** The encrypted data starts with the key, so that no other key can decrypt it. */
vi.mock('expo-crypto', () => {
  const createKey = (text: string) => ({text, encoded: async () => text})
  return {
    AESEncryptionKey: {generate: async () => createKey(`key ${++keyCount}:`), import: async (text: string) => createKey(text)},
    AESSealedData: {fromCombined: (bytes: Uint8Array) => ({bytes, combinedSize: bytes.length, ivSize: 6, tagSize: 0})},
    aesEncryptAsync: async (bytes: Uint8Array, {text}: {text: string}) => ({
      combined: async () => Buffer.concat([Buffer.from(text), bytes]).toString('base64'),
    }),
    aesDecryptAsync: async ({bytes}: {bytes: Uint8Array}, {text}: {text: string}) => {
      if (!Buffer.from(bytes).toString().startsWith(text)) throw new Error('Another key')
      return bytes.slice(text.length)
    },
  }
})

/** Without the file extension, the tests would load the version for tests. */
const restart = async () => {
  vi.resetModules()
  return (await import('./sealing.ts' as string)) as typeof import('./sealing')
}

beforeEach(() => {
  secureStore.values.clear()
  secureStore.unusableServices = []
})

test('if Android has damaged the key, new data is encrypted with another one, which is used from then on', async () => {
  const oldText = await (await restart()).encryptOnPhone('old')
  secureStore.unusableServices = [DEFAULT_SERVICE]
  let app = await restart()
  await expect(app.decryptOnPhone(oldText)).rejects.toThrow()
  const [text, otherText] = await Promise.all([app.encryptOnPhone('new'), app.encryptOnPhone('other')])
  for (const unusableServices of [[DEFAULT_SERVICE], []]) {
    secureStore.unusableServices = unusableServices
    app = await restart()
    expect(await Promise.all([text, otherText].map(app.decryptOnPhone))).toEqual(['new', 'other'])
  }
})

test('a key that can’t be read for a moment isn’t replaced as long as data is only decrypted', async () => {
  const text = await (await restart()).encryptOnPhone('old')
  const app = await restart()
  secureStore.isBusy = true
  await expect(app.decryptOnPhone(text)).rejects.toThrow()
  secureStore.isBusy = false
  expect(await app.decryptOnPhone(text)).toBe('old')
})

test('the second key isn’t replaced if it can’t be read for a moment', async () => {
  secureStore.unusableServices = [DEFAULT_SERVICE]
  const text = await (await restart()).encryptOnPhone('old')
  const app = await restart()
  secureStore.isBusy = true
  await expect(app.encryptOnPhone('new')).rejects.toThrow()
  secureStore.isBusy = false
  expect(await app.decryptOnPhone(text)).toBe('old')
})
