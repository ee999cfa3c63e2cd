import {expect, test} from 'vitest'

import {readPageTrack} from './page-track'

const read = (given: unknown) => readPageTrack(given, 'podcasts', 'https://page.example/')
const sound = {id: '1', url: 'https://sounds.example/1.mp3'}

test('what a page says of a track is kept, with whose it is', () => {
  const track = {...sound, title: 'One', artist: 'Somebody', date: 'Today', artwork: 'https://p.example/1.png', genre: 'Talk'}
  expect(read(track)).toEqual({...track, triggeredBy: {type: 'WebModule', module: 'podcasts', url: 'https://page.example/'}})
})

test.each<[what: string, given: object, kept: object]>([
  ['a malformed picture address', {artwork: 'https://['}, {artwork: undefined}],
  ['a number as picture', {artwork: 7}, {artwork: undefined}],
  ['a source without an address', {artwork: {uri: 7}}, {artwork: undefined}],
  ['a source', {artwork: {uri: 'https://p.example/1.png'}}, {artwork: {uri: 'https://p.example/1.png'}}],
  ['a file', {artwork: '/documents/1.png'}, {artwork: '/documents/1.png'}],
  ['records as texts', {title: {}, artist: [], date: {}}, {title: '', artist: '', date: undefined}],
  ['a number as title', {title: 1984}, {title: '1984'}],
  ['an empty sound address', {url: ''}, {url: undefined}],
  ['a malformed sound address', {url: 'https://['}, {url: undefined}],
])('%s', (_what, given, kept) => expect(read({...sound, ...given})).toMatchObject(kept))

test.each([null, 'a text', []])('%j is no track', given => expect(read(given)).toMatchObject({url: undefined, title: ''}))
