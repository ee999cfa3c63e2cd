import type {AudioTrack} from '#/core/audio/audio-track'
import {originOf} from '#/core/navigation/origin-of'
import {isRecord} from '#/core/store/lay-over'

const isText = (value: unknown): value is string => typeof value === 'string'
const toText = (value: unknown) => (isText(value) || typeof value === 'number' ? String(value) : '')

const isAddress = (value: unknown) => isText(value) && originOf(value) !== undefined

/** An address, a path on the device, or an image source that has one. */
function isPicture(picture: unknown): boolean {
  return isAddress(picture) || (isText(picture) ? picture.startsWith('/') : isRecord(picture) && isPicture(picture.uri))
}

/**
 * A track as a page hands it over, which may be anything. Players and picture views break at what they can't read, so it
 * stays here; a track without an address is refused later on.
 */
export function readPageTrack(given: unknown, module: string, url: string): AudioTrack {
  const track = (isRecord(given) ? given : {}) as AudioTrack
  return {
    ...track,
    url: (isAddress(track.url) ? track.url : undefined) as string,
    title: toText(track.title),
    artist: toText(track.artist),
    date: toText(track.date) || undefined,
    artwork: isPicture(track.artwork) ? track.artwork : undefined,
    triggeredBy: {type: 'WebModule', module, url},
  }
}
