/** A recording for the audio player. Additional fields are kept. */
export interface AudioTrack {
  /** Identifies the track in the play queue. */
  id: string
  url: string
  title?: string
  artist?: string
  /** Formatted for display. */
  date?: string
  /** Web address or device path of a cover image, or an image source. */
  artwork?: string | object
  /** What added it to the queue: a hosted page or an article. */
  triggeredBy?: {type: string; [detail: string]: unknown}
  contentId?: string
  [further: string]: unknown
}
