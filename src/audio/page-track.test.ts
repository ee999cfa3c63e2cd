import {expect, test} from 'vitest'

import {readPageTrack} from './page-track'

const read = (given: unknown) => readPageTrack(given, 'podcasts', 'https://page.example/')
const sound = {id: '1', url: 'https://sounds.example/1.mp3'}

test('keeps all fields of a track from a web page and records the page as its source', () => {
  const track = {...sound, title: 'One', artist: 'Somebody', date: 'Today', artwork: 'https://p.example/1.png', genre: 'Talk'}
  expect(read(track)).toEqual({...track, triggeredBy: {type: 'WebModule', module: 'podcasts', url: 'https://page.example/'}})
})

test.each<[what: string, given: object, kept: object]>([
  ['a malformed artwork URL', {artwork: 'https://['}, {artwork: undefined}],
  ['a number as artwork', {artwork: 7}, {artwork: undefined}],
  ['an image source without a URL', {artwork: {uri: 7}}, {artwork: undefined}],
  ['an image source', {artwork: {uri: 'https://p.example/1.png'}}, {artwork: {uri: 'https://p.example/1.png'}}],
  ['a file path as artwork', {artwork: '/documents/1.png'}, {artwork: '/documents/1.png'}],
  ['objects instead of strings', {title: {}, artist: [], date: {}}, {title: '', artist: '', date: undefined}],
  ['a number as the title', {title: 1984}, {title: '1984'}],
  ['an empty audio URL', {url: ''}, {url: undefined}],
  ['a malformed audio URL', {url: 'https://['}, {url: undefined}],
])('validates the fields of a track from a web page: %s', (_what, given, kept) =>
  expect(read({...sound, ...given})).toMatchObject(kept),
)

test.each([null, 'a text', []])('returns a track without a URL if a web page sends %j instead of a track', given =>
  expect(read(given)).toMatchObject({url: undefined, title: ''}),
)
