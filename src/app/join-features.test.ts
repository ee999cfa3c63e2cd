import {expect, test} from 'vitest'

import {getOpenSeams} from '#/core/seam'

import {features} from './features'
import {joinFeatures} from './join-features'

/** Each waits for a part that isn't built yet. */
const WAITING = ['configured']

test('whatever lower code asks for, a part above provides', () => {
  joinFeatures(features)
  expect(getOpenSeams().sort()).toEqual(WAITING)
})
