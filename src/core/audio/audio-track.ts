/** A track in the audio player's queue. Fields that aren't declared here are kept. */
export interface AudioTrack {
  /** Identifies the track in the play queue. */
  id: string
  url: string
  title?: string
  artist?: string
  /** Formatted for display. */
  date?: string
  /** Cover image: a URL, a file path or an image source. */
  artwork?: string | object
  /** What added the track to the queue: a web page of the publisher or an article. */
  triggeredBy?: {type: string; [detail: string]: unknown}
  contentId?: string
  [otherField: string]: unknown
}
