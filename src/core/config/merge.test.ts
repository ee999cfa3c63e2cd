import {expect, test} from 'vitest'

import {mergeLayers} from './merge'

const pattern = /a/
const call = () => 1

test.each([
  ['a list replaces a list whole', {a: [{b: 1}, 2]}, {a: [{c: 3}]}, {a: [{c: 3}]}],
  ['an empty list empties', {a: [1]}, {a: []}, {a: []}],
  ['records merge to any depth', {a: {b: {c: 1, d: 2}}}, {a: {b: {c: 3}}}, {a: {b: {c: 3, d: 2}}}],
  ['an absent value clears nothing', {a: 1}, {a: undefined, b: undefined}, {a: 1, b: undefined}],
  ['a record takes the place of a plain value', {a: false}, {a: {b: 1}}, {a: {b: 1}}],
  ['callables and patterns come as they are', {a: {b: 1}, c: 1}, {a: call, c: pattern}, {a: call, c: pattern}],
])('%s', (_, base, layer, merged) => expect(mergeLayers<object>(base, layer)).toStrictEqual(merged))

test('earlier keys come first, and the layers stay as they were', () => {
  const base = {a: {b: 1}, c: [{d: 1}]}
  const merged = mergeLayers<typeof base & {z?: number}>(base, {z: 1, a: {e: 2}})
  merged.c[0]!.d = 5
  expect(Object.keys(merged)).toEqual(['a', 'c', 'z'])
  expect(base).toEqual({a: {b: 1}, c: [{d: 1}]})
})
