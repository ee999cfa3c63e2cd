/** A recording as it is handed to the audio player; further fields travel with it. */
export interface AudioTrack {
  /** Its identity in the play queue. */
  id: string
  url: string
  title?: string
  artist?: string
  /** As it is shown. */
  date?: string
  /** Web address or device path of a cover image, or an image source. */
  artwork?: string | object
  /** What queued it: a hosted page or an article. */
  triggeredBy?: {type: string; [detail: string]: unknown}
  contentId?: string
  [further: string]: unknown
}
