import type {AudioStatus} from 'expo-audio'
import {expect, test, vi} from 'vitest'

let reportStatus: (status: Partial<AudioStatus>) => void
const player = {
  addListener: (_: string, listener: typeof reportStatus) => (reportStatus = listener),
  pause: vi.fn(),
  replace: vi.fn(),
  setActiveForLockScreen: vi.fn(),
  setPlaybackRate: vi.fn(),
  updateLockScreenMetadata: vi.fn(),
}

vi.mock('react-native', () => ({Platform: {OS: 'ios'}}))
vi.mock('./headset', () => ({headset: null}))
vi.mock('expo-audio', () => ({createAudioPlayer: () => player, setAudioModeAsync: async () => undefined}))

// Without the file extension, the tests would load the mock.
const {sound} = (await import('./sound.ts' as string)) as typeof import('./sound')

const LIVE = {playing: true, isLoaded: true, duration: 0, playbackRate: 1}

test('the time of live radio doesn’t stop after "15 seconds forward"', () => {
  sound.load({url: 'https://radio.example/live'})
  reportStatus({...LIVE, currentTime: 5})
  sound.seekTo(20)
  reportStatus({...LIVE, currentTime: 6})
  expect(sound.getStatus().position).toBe(6)
})

test('live radio stays at the normal speed, which iOS selects when it has caught up with the broadcast', () => {
  sound.load({url: 'https://radio.example/live'})
  sound.setRate(1.5)
  player.setPlaybackRate.mockClear()
  reportStatus(LIVE)
  expect(player.setPlaybackRate).not.toHaveBeenCalled()
})
