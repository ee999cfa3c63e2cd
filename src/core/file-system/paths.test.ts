import {expect, test} from 'vitest'

import {DOCUMENTS_DIR, getDir, isPathWithin, resolveDocumentsPath, stripFileUri, toFileUri} from './paths'

test('converts between paths and file URIs', () => {
  expect(toFileUri('/a/b')).toBe('file:///a/b')
  expect(toFileUri('file:///a/b')).toBe('file:///a/b')
  expect(stripFileUri('file:///x/y/')).toBe('/x/y')
  expect(stripFileUri('/x//')).toBe('/x/')
  expect(resolveDocumentsPath('x/../y')).toBe(`${DOCUMENTS_DIR}/y`)
})

test.each([
  ['/a/b/c.txt', '/a/b'],
  ['/a/b/', '/a'],
  ['/a', '/'],
  ['a', '.'],
  ['/', '/'],
])('the parent folder of %s is %s', (path, folder) => expect(getDir(path)).toBe(folder))

test.each([
  ['/a/b', '/a/b', false],
  ['/a/b/', '/a/b/c', true],
  ['/a/b', '/a/bc', false],
  ['/a/b', '/a/b/../c', false],
  ['/a//b', '/a/./b/c/', true],
])('folder %s contains %s: %s', (folder, path, within) => expect(isPathWithin(folder, path)).toBe(within))
