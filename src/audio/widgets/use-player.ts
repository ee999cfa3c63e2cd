import {useSyncExternalStore} from 'react'

import {trackPlayer} from '#/audio/player/track-player'
import {sound} from '#/platform/sound'

export const useIsPlaying = () => useSyncExternalStore(sound.onStatus, trackPlayer.isPlaying)

const readSeconds = (name: 'position' | 'duration' | 'buffered') => () => sound.getStatus()[name]
const readPosition = readSeconds('position')
const readDuration = readSeconds('duration')
const readBuffered = readSeconds('buffered')

/** Changes several times a second: only for what shows it. */
export function useProgress() {
  const position = useSyncExternalStore(sound.onStatus, readPosition)
  const duration = useSyncExternalStore(sound.onStatus, readDuration)
  const buffered = useSyncExternalStore(sound.onStatus, readBuffered)
  const fractionOf = (seconds: number) => (duration ? Math.min(1, seconds / duration) : 0)
  return {position, duration, progress: fractionOf(position), bufferingProgress: fractionOf(buffered)}
}

const useQueueFact = <Value>(read: () => Value) => useSyncExternalStore(trackPlayer.onEvent, read)

export const useQueue = () => useQueueFact(trackPlayer.getQueue)
export const useActiveIndex = () => useQueueFact(trackPlayer.getActiveIndex)
export const useHasNext = () => useQueueFact(trackPlayer.hasNext)
export const useHasPrevious = () => useQueueFact(trackPlayer.hasPrevious)
