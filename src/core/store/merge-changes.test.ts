import {expect, test} from 'vitest'

import {mergeChanges} from './merge-changes'

const before = {editions: {1: {isHere: true}, 2: {count: 3}}, theme: 'dark', list: [1]}

test.each([
  [
    'adds entries that other windows have added',
    before,
    {...before, editions: {...before.editions, 3: {}}},
    {editions: {1: {}, 2: {}, 3: {}}},
  ],
  [
    'removes entries that other windows have removed',
    before,
    {...before, editions: {1: {isHere: true}}},
    {editions: {1: {isHere: true}}},
  ],
  [
    'combines their changes',
    {...before, editions: {...before.editions, 1: {isHere: true, isOpen: true}}},
    {...before, editions: {...before.editions, 2: {count: 4}}},
    {editions: {1: {isHere: true, isOpen: true}, 2: {count: 4}}},
  ],
  [
    'prefers the value of this window if both have changed it',
    {...before, theme: 'light'},
    {...before, theme: 'auto'},
    {theme: 'light'},
  ],
  ['replaces arrays as a whole', before, {...before, list: [1, 2]}, {list: [1, 2]}],
])('merging the changes of two windows: %s', (_name, ours, others, expected) => {
  const merged = mergeChanges({before, now: ours}, {before, now: others}) as typeof before
  expect(merged).toMatchObject(expected)
  expect(Object.keys(merged.editions)).toEqual(Object.keys(('editions' in expected ? expected : before).editions))
})

test('merging ignores differences between the stored format and the format in memory', () => {
  const running = {isRunning: true, error: undefined}
  const merged = mergeChanges(
    {before: {a: running}, now: {a: running}},
    {before: {a: {isRunning: false}}, now: {a: {isRunning: false}, b: 1}},
  )
  expect(merged).toEqual({a: running, b: 1})
})
