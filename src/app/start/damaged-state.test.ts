import {expect, test} from 'vitest'

import {userInfoSlice} from '#/backend/user/user-info-reducer'
import {cardListSlice} from '#/card-lists/credentials/credentials-slice'
import {contentPackagePublicationsSlice} from '#/catalogue/publication-lists/publication-list-reducer'
import {settingsSlice} from '#/core/settings/reader-settings'
import type {Slice} from '#/core/store/slice'
import {downloadSlice} from '#/downloads/state/download-state'

const none = [null, 'x', 7, []]
const entries = (sound: Record<string, unknown>) => ({
  ...Object.fromEntries(none.map((value, id) => [`no${id}`, value])),
  ...sound,
})
const edition = {isDownloaded: true}
const issue = {version: 2, publications: {10: {publicationName: 'The Quillet', publicationType: 'Main'}}}
const token = {token: 'abc'}

test.each<[string, Slice, object, object]>([
  [
    'downloads',
    downloadSlice,
    {publications: entries({10: edition}), pages: null, cards: entries({a: edition}), confirmQueue: {queue: {5: null}}},
    {publications: {10: edition}, pages: {}, cards: {a: edition}, confirmQueue: {queue: {}, downloadsInProgress: {}}},
  ],
  [
    'login data',
    userInfoSlice,
    {
      user: {loggedIn: true, email: {}},
      subscription: {subscriptionID: '4201', subscriptionReference: 4201, tokens: {news: [null, token], puzzles: 5}},
      Regio: {value: []},
      AdditionalDownloadTokens: {value: {value: 12}},
      session: {baseApiUrl: 'x', baseContentUrl: 5, userId: '7'},
    },
    {
      user: {loggedIn: true},
      subscription: {subscriptionID: 4201, subscriptionReference: '4201', tokens: {news: [token]}},
      Regio: {isLoading: false},
      AdditionalDownloadTokens: {value: {value: '12'}},
      session: {isLoading: false, userId: 7},
    },
  ],
  [
    'lists of editions',
    contentPackagePublicationsSlice,
    {dict: entries({N: entries({1: issue, 2: {publications: null}, 3: {publications: entries({})}})})},
    {dict: {N: {1: issue, 3: {publications: {}}}}},
  ],
  ['credentials', cardListSlice, {allCredentials: [null, {type: 'a'}]}, {allCredentials: [{type: 'a'}]}],
  ['settings', settingsSlice, {fontScale: {}, purging: null, readWhereLeftOff: false}, {fontScale: 1, readWhereLeftOff: false}],
])('drops only the damaged parts of stored %s', (_name, slice, stored, expected) => {
  const restored = slice.restore(stored)
  expect(restored).toMatchObject(expected)
  for (const [name, value] of Object.entries(expected)) {
    if (typeof value === 'object') expect(Object.keys(restored[name])).toEqual(Object.keys(value))
  }
})
