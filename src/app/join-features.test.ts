import {expect, test} from 'vitest'

import {getOpenSeams} from '#/core/seam'

import {features} from './features'
import {joinFeatures} from './join-features'

test('whatever lower code asks for, a part above provides', () => {
  joinFeatures(features)
  expect(getOpenSeams()).toEqual([])
})
