/*
 * Pins down how configuration layers combine: a table compares single merges, and a separate test
 * covers key order and the independence of the result from its inputs.
 */
import {expect, test} from 'vitest'

import {mergeLayers} from './merge'

const pattern = /a/
const call = () => 1

// The strict comparison also distinguishes a key that is undefined from a missing one, so `b` must
// be present in the fourth result.
test.each([
  ['replaces arrays as a whole', {a: [{b: 1}, 2]}, {a: [{c: 3}]}, {a: [{c: 3}]}],
  ['replaces an array with an empty one', {a: [1]}, {a: []}, {a: []}],
  ['merges nested objects', {a: {b: {c: 1, d: 2}}}, {a: {b: {c: 3}}}, {a: {b: {c: 3, d: 2}}}],
  ['does not overwrite a value with undefined', {a: 1}, {a: undefined, b: undefined}, {a: 1, b: undefined}],
  ['replaces a primitive value with an object', {a: false}, {a: {b: 1}}, {a: {b: 1}}],
  ['keeps functions and regular expressions', {a: {b: 1}, c: 1}, {a: call, c: pattern}, {a: call, c: pattern}],
])('merging two objects: %s', (_, base, layer, merged) => expect(mergeLayers<object>(base, layer)).toStrictEqual(merged))

test('merging two objects keeps the key order of the first one', () => {
  const base = {a: {b: 1}, c: [{d: 1}]}
  const merged = mergeLayers<typeof base & {z?: number}>(base, {z: 1, a: {e: 2}})
  // If the merge shared nested arrays instead of copying them, this write would change `base` too.
  merged.c[0]!.d = 5
  expect(Object.keys(merged)).toEqual(['a', 'c', 'z'])
  expect(base).toEqual({a: {b: 1}, c: [{d: 1}]})
})
