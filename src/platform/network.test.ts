import {expect, test, vi} from 'vitest'

type State = {type: string; isConnected: boolean; isInternetReachable: boolean; details: object}
/** At first, Android doesn't know the network. */
let state: State = {type: 'unknown', isConnected: false, isInternetReachable: false, details: {}}
const listeners: ((state: State) => void)[] = []

vi.mock('react-native', () => ({Platform: {OS: 'android'}}))
vi.mock('@react-native-community/netinfo', () => ({
  default: {
    configure: () => undefined,
    fetch: async () => state,
    addEventListener: (listener: (state: State) => void) => listeners.push(listener),
  },
}))

// Without the file extension, the tests would load the version for tests.
const {network} = (await import('./network.ts' as string)) as typeof import('./network')

test('waits until Android knows the network, because the app may have to avoid mobile data', async () => {
  const fetched = network.fetch()
  await vi.waitFor(() => expect(listeners).toHaveLength(1))
  state = {type: 'cellular', isConnected: true, isInternetReachable: true, details: {cellularGeneration: '4g'}}
  listeners.forEach(listener => listener(state))
  expect(await fetched).toMatchObject({type: 'cellular', isConnected: true})
})
