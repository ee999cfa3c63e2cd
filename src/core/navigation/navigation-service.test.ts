import {afterEach, beforeEach, expect, test, vi} from 'vitest'

import {type NavigationContainer, type NavigationState, registerNavigationContainer} from './container'
import {createStackAndNavigate, getCurrentRouteIncludingRoot, navigate, waitTillNavInitialised} from './navigation-service'

let isReady: boolean
let state: NavigationState
const calls: unknown[][] = []
const container: NavigationContainer = {
  isReady: () => isReady,
  getRootState: () => state,
  getCurrentRoute: () => state.routes.at(-1),
  navigate: (...call) => void calls.push(['navigate', ...call]),
  reset: (...call) => void calls.push(['reset', ...call]),
}

beforeEach(() => {
  vi.useFakeTimers()
  isReady = false
  state = {key: 'root', index: 0, routes: []}
  calls.length = 0
  registerNavigationContainer(container)
})
afterEach(() => void vi.useRealTimers())

test('runs early navigation calls in order as soon as the navigators are mounted', async () => {
  navigate('A')
  navigate('B', {id: 1})
  createStackAndNavigate([{name: 'C'}])
  expect(vi.getTimerCount()).toBe(1)
  await vi.advanceTimersByTimeAsync(300)
  expect(calls).toEqual([])
  isReady = true
  await vi.advanceTimersByTimeAsync(100)
  expect(calls).toEqual([
    ['navigate', 'A', undefined],
    ['navigate', 'B', {id: 1}],
    ['reset', {index: 0, routes: [{name: 'C'}]}],
  ])
  expect(vi.getTimerCount()).toBe(0)
})

test('keeps the open screens if the new stack is empty', async () => {
  isReady = true
  createStackAndNavigate([])
  await waitTillNavInitialised()
  expect(calls).toEqual([])
})

const tabs = {name: 'TabNavigator', state: {index: 0, routes: [{name: 'First'}, {name: 'Second'}]}}

test.each([
  ['no navigator is mounted', [], 0, ''],
  ['the first tab is selected', [tabs], 0, 'First'],
  ['a screen is open above the tabs', [tabs, {name: 'Viewer'}], 1, 'Viewer'],
])('returns the name of the current route if %s', (_case, routes, index, name) => {
  isReady = true
  state = {key: 'root', index, routes}
  expect(getCurrentRouteIncludingRoot()).toBe(name)
})
