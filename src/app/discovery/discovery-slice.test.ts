import {expect, test} from 'vitest'

import {config} from '#/core/config/config'

import {
  defaultDiscoveryState,
  discoveryReducer,
  resetDiscoveries,
  selectUnseenDiscoveries,
  setDiscoveriesSeen,
} from './discovery-slice'

test('introduces new features only to existing users', () => {
  const [first, ...others] = config.discovery.current
  expect(selectUnseenDiscoveries({discovery: defaultDiscoveryState})).toEqual([])
  const anew = discoveryReducer(defaultDiscoveryState, resetDiscoveries())
  expect(selectUnseenDiscoveries({discovery: anew})).toEqual([first, ...others])
  const seen = discoveryReducer(anew, setDiscoveriesSeen([first!]))
  expect(selectUnseenDiscoveries({discovery: seen})).toEqual(others)
  expect(discoveryReducer(seen, setDiscoveriesSeen([first!]))).toBe(seen)
})
