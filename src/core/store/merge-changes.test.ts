import {expect, test} from 'vitest'

import {mergeChanges} from './merge-changes'

const before = {editions: {1: {isHere: true}, 2: {count: 3}}, theme: 'dark', list: [1]}

test.each([
  ['what others add is there', before, {...before, editions: {...before.editions, 3: {}}}, {editions: {1: {}, 2: {}, 3: {}}}],
  ['what others remove is gone', before, {...before, editions: {1: {isHere: true}}}, {editions: {1: {isHere: true}}}],
  [
    'both sides’ changes stand side by side',
    {...before, editions: {...before.editions, 1: {isHere: true, isOpen: true}}},
    {...before, editions: {...before.editions, 2: {count: 4}}},
    {editions: {1: {isHere: true, isOpen: true}, 2: {count: 4}}},
  ],
  ['where both changed the same, ours stays', {...before, theme: 'light'}, {...before, theme: 'auto'}, {theme: 'light'}],
  ['lists change as a whole', before, {...before, list: [1, 2]}, {list: [1, 2]}],
])('%s', (_name, ours, others, expected) => {
  const merged = mergeChanges({before, now: ours}, {before, now: others}) as typeof before
  expect(merged).toMatchObject(expected)
  expect(Object.keys(merged.editions)).toEqual(Object.keys(('editions' in expected ? expected : before).editions))
})

test('what others store in another form is no change of theirs', () => {
  const running = {isRunning: true, error: undefined}
  const merged = mergeChanges(
    {before: {a: running}, now: {a: running}},
    {before: {a: {isRunning: false}}, now: {a: {isRunning: false}, b: 1}},
  )
  expect(merged).toEqual({a: running, b: 1})
})
