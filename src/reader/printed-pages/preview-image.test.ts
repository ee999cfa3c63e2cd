import {afterEach, expect, test, vi} from 'vitest'

import {files} from '#/platform/files'

import {decodePreview, preparePreview, takePreparedPreview} from './preview-image'

const uriOf = (name: string) => `${files.documentsFolder}${name}.jpg`
const close = vi.fn()
const decode = vi.fn(async (file: Blob) => ({text: await file.text(), close}))
vi.stubGlobal('createImageBitmap', decode)
afterEach(() => vi.clearAllMocks())

test('decodes a preview only once if it is prepared twice', async () => {
  await files.writeText(uriOf('first'), 'first')
  void preparePreview(uriOf('first'))
  void preparePreview(uriOf('first'))
  expect(await decodePreview(uriOf('first'))).toMatchObject({text: 'first'})
  expect(decode).toHaveBeenCalledTimes(1)
  await decodePreview(uriOf('first'))
  expect(decode).toHaveBeenCalledTimes(2)
})

test('decodes a preview again if its file was missing at the first attempt', async () => {
  void preparePreview(uriOf('late'))
  await expect(files.readText(uriOf('late'))).rejects.toThrow()
  await files.writeText(uriOf('late'), 'late')
  expect(await decodePreview(uriOf('late'))).toMatchObject({text: 'late'})
})

test('frees the memory of an unused preview when another preview is prepared', async () => {
  for (const name of ['one', 'other']) await files.writeText(uriOf(name), name)
  void preparePreview(uriOf('one'))
  void preparePreview(uriOf('other'))
  await vi.waitFor(() => expect(close).toHaveBeenCalledTimes(1))
  expect(await decodePreview(uriOf('other'))).toMatchObject({text: 'other'})
})

test('discards an unused preview after a timeout', async () => {
  vi.useFakeTimers()
  await files.writeText(uriOf('scrolled'), 'one version')
  await preparePreview(uriOf('scrolled'))
  vi.runAllTimers()
  vi.useRealTimers()
  await files.writeText(uriOf('scrolled'), 'another version')
  await preparePreview(uriOf('scrolled'))
  expect(takePreparedPreview(uriOf('scrolled'))).toMatchObject({text: 'another version'})
  expect(close).toHaveBeenCalledTimes(1)
})

test('returns a decoded preview synchronously and only once', async () => {
  await files.writeText(uriOf('ready'), 'ready')
  const isReady = preparePreview(uriOf('ready'))
  expect(takePreparedPreview(uriOf('ready'))).toBeUndefined()
  await isReady
  expect(takePreparedPreview(uriOf('other'))).toBeUndefined()
  expect(takePreparedPreview(uriOf('ready'))).toMatchObject({text: 'ready'})
  expect(takePreparedPreview(uriOf('ready'))).toBeUndefined()
})
