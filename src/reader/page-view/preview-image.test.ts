import {afterEach, expect, test, vi} from 'vitest'

import {files} from '#/platform/files'

import {decodePreview, preparePreview} from './preview-image'

const uriOf = (name: string) => `${files.documentsFolder}${name}.jpg`
const close = vi.fn()
const decode = vi.fn(async (file: Blob) => ({text: await file.text(), close}))
vi.stubGlobal('createImageBitmap', decode)
afterEach(() => vi.clearAllMocks())

test('a prepared preview is decoded once, and handed out once', async () => {
  await files.writeText(uriOf('first'), 'first')
  preparePreview(uriOf('first'))
  expect(await decodePreview(uriOf('first'))).toMatchObject({text: 'first'})
  expect(decode).toHaveBeenCalledTimes(1)
  await decodePreview(uriOf('first'))
  expect(decode).toHaveBeenCalledTimes(2)
})

test('a preview that arrives after it was to be prepared is shown all the same', async () => {
  preparePreview(uriOf('late'))
  await expect(files.readText(uriOf('late'))).rejects.toThrow()
  await files.writeText(uriOf('late'), 'late')
  expect(await decodePreview(uriOf('late'))).toMatchObject({text: 'late'})
})

test('one that nobody took gives its memory back', async () => {
  for (const name of ['one', 'other']) await files.writeText(uriOf(name), name)
  preparePreview(uriOf('one'))
  preparePreview(uriOf('other'))
  await vi.waitFor(() => expect(close).toHaveBeenCalledTimes(1))
  expect(await decodePreview(uriOf('other'))).toMatchObject({text: 'other'})
})
