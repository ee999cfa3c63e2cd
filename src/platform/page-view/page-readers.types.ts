import type {PageReader} from './other-reader'

/**
 * What a reader keeps in the local storage of the publisher's pages is gone once he has signed out, and nobody takes it from
 * him before.
 */
export type PageReaders = {
  /** Whether the application sees to that by itself. Elsewhere only a page of the site can empty its storage. */
  areKeptApart: boolean
  /** Somebody has signed in or out in this window. Answers as `catchUp` does. */
  change: (before: PageReader, now: PageReader) => boolean
  /** This window has heard what others did. Answers whether the pages that it had until then may still store something. */
  catchUp: () => boolean
  /** Whether somebody is known to be signed in, perhaps in a window from which this one has yet to hear. */
  isSomebodyHere: () => boolean
}
