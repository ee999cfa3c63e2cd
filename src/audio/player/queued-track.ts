import type {ImageSourcePropType} from 'react-native'

import type {AudioTrack} from '#/core/audio/audio-track'

/** A track as it stands in the play queue. `title` and `artist` are those of lock screen and notification. */
export interface QueuedTrack extends AudioTrack {
  title: string
  artist: string
  /** What the texts within the application are made of. */
  translationData: {title?: string; artist?: string; publicationDate?: string; trackName: string; trackArtist: string}
  /** The picture within the application. */
  inAppArtwork?: ImageSourcePropType
  /** Of the requests for its sound. */
  userAgent: string
}
