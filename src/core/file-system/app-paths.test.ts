import {expect, test} from 'vitest'

import {DATA_DIR} from '#/core/constants'

import {getNGZipFolderPath, getPublicationPreviewPath, getSourceUri, isHttpOrHttpsProtocol, webappRootPath} from './app-paths'
import {resolveDocumentsPath} from './paths'

test('returns the paths of the app’s folders', () => {
  expect(DATA_DIR).toBe(resolveDocumentsPath('data'))
  expect(webappRootPath).toBe(`${DATA_DIR}/data/ondevicewebapp/`)
  expect(getPublicationPreviewPath(7)).toBe(`${DATA_DIR}/thumbs/preview-7.jpg`)
  expect(getNGZipFolderPath('5')).toBe(`${DATA_DIR}/data/DaziDar/NG_5`)
})

test('converts paths to image sources', () => {
  expect(getSourceUri('/p/a.jpg')).toEqual({uri: 'file:///p/a.jpg'})
  expect(getSourceUri('/p/a.jpg', 'v=2')).toEqual({uri: 'file:///p/a.jpg?v=2'})
  expect(getSourceUri('')).toEqual({uri: ''})
  expect(getSourceUri(undefined)).toEqual({uri: undefined})
})

test('recognizes only "http://" and "https://" in lower case as web URLs', () => {
  expect(['http://a', 'https://a', 'HTTP://a', 'ftp://a'].map(isHttpOrHttpsProtocol)).toEqual([true, true, false, false])
})
