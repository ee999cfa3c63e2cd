import {expect, test} from 'vitest'

import {transformBackendPublicationListToInternalPublicationsDict} from '#/catalogue/publication-lists/fetched-list'

test('an entry whose id can’t name a folder is left out, the others stay', () => {
  const received = {
    '..': {publications: {1: {}}},
    5100: {version: 2, publications: {7100: {publicationName: 'The Quillet', version: 1}, '': {}, 'a/b': {}}},
  }
  const list = transformBackendPublicationListToInternalPublicationsDict(received, 'T')
  expect(Object.keys(list)).toEqual(['5100'])
  expect(Object.values(list['5100']!.publications)).toMatchObject([{publicationId: '7100', version: 2, downloadToken: 'T'}])
})

test('names and kinds are texts, whatever comes', () => {
  const received = {5100: {publications: {7100: {publicationName: 42, publicationType: null}}}}
  const list = transformBackendPublicationListToInternalPublicationsDict(received, 'T')
  expect(list['5100']!.publications['7100']).toMatchObject({publicationName: '42', publicationType: ''})
})

test('a list without editions may come as a list; one of something else is none', () => {
  const transform = (received: object) => transformBackendPublicationListToInternalPublicationsDict(received as never, 'T')
  expect(transform([])).toEqual({})
  expect(() => transform([{publications: {}}])).toThrow('no publication list')
})
