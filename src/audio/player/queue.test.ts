import {beforeEach, expect, test, vi} from 'vitest'

import {audioPlayerFacts} from '#/core/audio/audio-player-facts'
import {isInternetAccessible} from '#/core/device/connection-facts'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {receiveEvents} from '#/core/events/report-event'
import {provide} from '#/core/seam'
import {alertQueue} from '#/platform/alert-queue'
import {loudspeaker, sound} from '#/platform/sound.node'

import {closeAudioPlayer} from './follow-player'
import {playTrackNext, removeTrackFromQueue, replaceTrackQueueAndPlay} from './queue'
import {trackPlayer} from './track-player'
import {skipToPrevious} from './transport'

let isOnline = true
provide(isInternetAccessible, () => isOnline).join()
const events: string[] = []
receiveEvents(event => void Promise.resolve(event).then(told => events.push(typeof told === 'string' ? told : told!.event)))

const track = (id: string) => ({id, url: `https://sounds.example/${id}.mp3`, title: id, artist: 'Somebody'})
const ids = () =>
  trackPlayer
    .getQueue()
    .map(({id}) => id)
    .join('')
const active = () => trackPlayer.getActiveTrack()?.id
const play = (names: string, start?: number) => replaceTrackQueueAndPlay([...names].map(track), start)

beforeEach(() => {
  isOnline = true
  closeAudioPlayer()
  events.length = 0
})

test.each([
  [2, 'C'],
  [-1, 'A'],
  [3, 'A'],
  [NaN, 'A'],
])('from place %s the queue plays %s', async (start, first) => {
  expect(await play('ABC', start)).toBe(true)
  expect([ids(), active(), sound.getStatus().state]).toEqual(['ABC', first, 'playing'])
})

test.each<[string, object[], boolean]>([
  ['nothing', [], true],
  ['a track without an address', [{id: 'Z'}], false],
])('a player that is given %s closes', async (_case, tracks, result) => {
  await play('A')
  expect(audioPlayerFacts.getState().isPlayerVisible).toBe(true)
  expect(await replaceTrackQueueAndPlay(tracks as never)).toBe(result)
  expect(audioPlayerFacts.getState()).toMatchObject({isPlayerVisible: false, queue: []})
})

test.each([
  ['C', 'moved', 'ACB'],
  ['B', 'alreadyNext', 'ABC'],
  ['A', 'isActiveTrack', 'ABC'],
  ['D', 'queued', 'ADBC'],
])('%s as the next one is %s', async (next, result, queue) => {
  await play('ABC')
  expect(await playTrackNext(track(next))).toBe(result)
  expect([ids(), active()]).toEqual([queue, 'A'])
})

test('an earlier track moves behind the active one; requests are answered in their order', async () => {
  expect(await playTrackNext(track('A'))).toBe('started')
  await play('ABC', 1)
  expect(await Promise.all(['A', 'D', 'D'].map(name => playTrackNext(track(name))))).toEqual(['moved', 'queued', 'alreadyNext'])
  expect([ids(), active()]).toEqual(['BDAC', 'B'])
})

test('without a connection nothing changes; a broken list ends what played', async () => {
  await play('AB')
  isOnline = false
  expect([await play('C'), await playTrackNext(track('C')), ids()]).toEqual([false, 'offline', 'AB'])
  isOnline = true
  expect(await replaceTrackQueueAndPlay([track('C'), {id: 'D'} as never])).toBe(false)
  expect([ids(), sound.getStatus().state]).toEqual(['', 'none'])
})

test('removing tracks: another, the active one, the last one, the only one', async () => {
  await play('ABCD', 1)
  expect([await removeTrackFromQueue('X'), await removeTrackFromQueue('A'), ids(), active()]).toEqual([false, true, 'BCD', 'B'])
  await removeTrackFromQueue('B')
  expect([ids(), active(), trackPlayer.isPlaying()]).toEqual(['CD', 'C', true])
  trackPlayer.skipTo(1)
  await removeTrackFromQueue('D')
  expect([ids(), active(), trackPlayer.isPlaying()]).toEqual(['C', 'C', false])
  expect(audioPlayerFacts.getState()).toMatchObject({isPlayerVisible: true, queue: [{id: 'C', isActive: true}]})
  await removeTrackFromQueue('C')
  expect(audioPlayerFacts.getState()).toMatchObject({isPlayerVisible: false, queue: [], activeTrack: undefined})
})

test('of two quick presses the later one counts', async () => {
  await Promise.all([play('ABCDEFGH'), play('Z')])
  expect([ids(), active()]).toEqual(['Z', 'Z'])
})

test.each<[string, () => unknown[], string]>([
  ['two shall come next', () => [playTrackNext(track('D')), playTrackNext(track('E'))], 'ABEDC B'],
  ['one shall come next, then others play', () => [playTrackNext(track('D')), play('XY')], 'XY X'],
  [
    'others shall play, but fail, and one come next',
    () => [replaceTrackQueueAndPlay([track('X'), {} as never]), playTrackNext(track('D'))],
    'D D',
  ],
  ['one that is on its way is removed', () => [removeTrackFromQueue('C')], 'AB B'],
  ['it is paused', () => [trackPlayer.pause()], 'ABC B paused'],
  ['one shall come next, then the player is closed', () => [playTrackNext(track('D')), closeAudioPlayer()], ' closed'],
])('while a queue is still being made, %s', async (_case, act, heard) => {
  await Promise.all([play('ABC', 1), ...act()])
  const state = active() ? `${active()}${trackPlayer.isPlaying() ? '' : ' paused'}` : 'closed'
  expect(`${ids()} ${state}`).toBe(heard)
  expect(audioPlayerFacts.getState().isPlayerVisible).toBe(!!active())
})

test('tracks follow each other; behind the last one it waits at its start', async () => {
  await play('AB')
  loudspeaker.pass(60)
  expect([active(), trackPlayer.isPlaying()]).toEqual(['B', true])
  loudspeaker.pass(60)
  expect([active(), trackPlayer.isPlaying(), sound.getStatus().position]).toEqual(['B', false, 0])
  trackPlayer.play()
  expect(trackPlayer.isPlaying()).toBe(true)
  await Promise.resolve()
  expect(events.filter(event => event === EAnalyticsEvent.OPENED_MEDIAPLAYER)).toHaveLength(1)
})

test('a phone that falls silent just before it tells of the end hasn’t been paused; one in the middle has', async () => {
  await play('ABC')
  sound.seekTo(60)
  sound.pause()
  loudspeaker.end()
  expect([active(), trackPlayer.isPlaying()]).toEqual(['B', true])
  sound.seekTo(30)
  sound.pause()
  trackPlayer.skipBy(1)
  expect([active(), trackPlayer.isPlaying()]).toEqual(['C', false])
})

test('who pauses and goes on by headset or lock screen hears the next track too', async () => {
  await play('AB')
  sound.pause()
  sound.play()
  loudspeaker.pass(60)
  expect([active(), trackPlayer.isPlaying()]).toEqual(['B', true])
})

test('"back" starts a track again once some of it was heard', async () => {
  await play('AB', 1)
  loudspeaker.pass(4)
  skipToPrevious()
  expect([active(), sound.getStatus().position]).toEqual(['B', 0])
  loudspeaker.pass(3.9)
  skipToPrevious()
  expect(active()).toBe('A')
})

test('a broken track is skipped; without a connection the queue waits where it was', async () => {
  await play('ABC')
  loudspeaker.fail('404')
  expect([active(), trackPlayer.isPlaying(), ids()]).toEqual(['B', true, 'ABC'])
  loudspeaker.pass(20)
  isOnline = false
  loudspeaker.fail('lost')
  expect([active(), trackPlayer.isPlaying(), ids()]).toEqual(['B', false, 'ABC'])
  isOnline = true
  trackPlayer.play()
  expect([sound.getStatus().position, trackPlayer.isPlaying()]).toEqual([20, true])
})

test('a pause while the track is still loading is seen at once', async () => {
  await play('A')
  loudspeaker.runDry()
  const seen: boolean[] = []
  const stop = trackPlayer.onEvent(() => seen.push(trackPlayer.isPlaying()))
  trackPlayer.pause()
  expect(seen.at(-1)).toBe(false)
  trackPlayer.play()
  stop()
  expect(seen.at(-1)).toBe(true)
})

test('a track that waits for a lost connection is given up, unless the listener has paused it', async () => {
  vi.useFakeTimers()
  const {length} = alertQueue.getAll()
  await play('A')
  loudspeaker.runDry()
  isOnline = false
  trackPlayer.pause()
  vi.advanceTimersByTime(3000)
  expect(alertQueue.getAll()).toHaveLength(length)
  trackPlayer.play()
  loudspeaker.runDry()
  vi.advanceTimersByTime(3000)
  vi.useRealTimers()
  expect(alertQueue.getAll()).toHaveLength(length + 1)
  expect([active(), trackPlayer.isPlaying()]).toEqual(['A', false])
})

test('whoever goes on from a track that loads to another waits for that one as long', async () => {
  vi.useFakeTimers()
  const {length} = alertQueue.getAll()
  loudspeaker.isDry = true
  await play('AB')
  isOnline = false
  vi.advanceTimersByTime(2900)
  trackPlayer.skipBy(1)
  vi.advanceTimersByTime(2900)
  expect(alertQueue.getAll()).toHaveLength(length)
  vi.advanceTimersByTime(100)
  vi.useRealTimers()
  loudspeaker.isDry = false
  expect(alertQueue.getAll()).toHaveLength(length + 1)
})

test('the lock screen leads to the previous track at any time', async () => {
  await play('AB', 1)
  loudspeaker.pass(30)
  loudspeaker.press({type: 'previous'})
  expect(active()).toBe('A')
  loudspeaker.pass(30)
  loudspeaker.press({type: 'jump-backward', interval: 10})
  expect(sound.getStatus().position).toBe(20)
})
