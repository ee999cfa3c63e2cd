import {expect, test} from 'vitest'

import {transformBackendPublicationListToInternalPublicationsDict} from '#/catalogue/publication-lists/fetched-list'

test('omits issues and publications whose id can’t be used as a folder name', () => {
  const received = {
    '..': {publications: {1: {}}},
    5100: {version: 2, publications: {7100: {publicationName: 'The Quillet', version: 1}, '': {}, 'a/b': {}}},
  }
  const list = transformBackendPublicationListToInternalPublicationsDict(received, 'T')
  expect(Object.keys(list)).toEqual(['5100'])
  expect(Object.values(list['5100']!.publications)).toMatchObject([{publicationId: '7100', version: 2, downloadToken: 'T'}])
})

test('converts the names and types of publications to strings', () => {
  const received = {5100: {publications: {7100: {publicationName: 42, publicationType: null}}}}
  const list = transformBackendPublicationListToInternalPublicationsDict(received, 'T')
  expect(list['5100']!.publications['7100']).toMatchObject({publicationName: '42', publicationType: ''})
})

test('expects the publication list as an object, but also accepts an empty array', () => {
  const transform = (received: object) => transformBackendPublicationListToInternalPublicationsDict(received as never, 'T')
  expect(transform([])).toEqual({})
  expect(() => transform([{publications: {}}])).toThrow('no publication list')
})
