import type {ImageSourcePropType} from 'react-native'

import type {AudioTrack} from '#/core/audio/audio-track'

/** A track in the play queue. `title` and `artist` are shown on the lock screen and in the notification. */
export interface QueuedTrack extends AudioTrack {
  title: string
  artist: string
  /** Variables for the translated texts that describe the track in the app. */
  translationData: {title?: string; artist?: string; publicationDate?: string; trackName: string; trackArtist: string}
  /** The artwork that is shown in the app. */
  inAppArtwork?: ImageSourcePropType
  /** The user agent for requests for the audio file. */
  userAgent: string
}
