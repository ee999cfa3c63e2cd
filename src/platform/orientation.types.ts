import type {Unsubscribe} from './subscription'

export type OrientationName = 'portrait' | 'landscape'

export type Orientation = {
  getCurrent: () => OrientationName
  onChange: (listener: (orientation: OrientationName) => void) => Unsubscribe
  lockPortrait: () => Promise<void>
  unlock: () => Promise<void>
}
