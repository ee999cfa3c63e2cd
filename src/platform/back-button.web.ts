import type {Unsubscribe} from './subscription'

/** The browser's own button belongs to the browser. */
export const onBackButton = (_listener: () => boolean): Unsubscribe => {
  return () => undefined
}
