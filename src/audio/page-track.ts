import type {AudioTrack} from '#/core/audio/audio-track'
import {originOf} from '#/core/navigation/origin-of'
import {isRecord} from '#/core/store/merge-objects'

const isText = (value: unknown): value is string => typeof value === 'string'
const toText = (value: unknown) => (isText(value) || typeof value === 'number' ? String(value) : '')

const isAddress = (value: unknown) => isText(value) && originOf(value) !== undefined

/** Accepts a URL, a path on the device, or an image source with one of them. */
function isPicture(picture: unknown): boolean {
  return isAddress(picture) || (isText(picture) ? picture.startsWith('/') : isRecord(picture) && isPicture(picture.uri))
}

/**
 * Validates a track from one of the publisher's web pages. Invalid values are removed, because they would break players and image
 * components. Tracks without a URL are rejected later.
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
