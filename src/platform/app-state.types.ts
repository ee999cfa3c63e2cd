import type {Unsubscribe} from './subscription'

export type AppStateName = 'active' | 'inactive' | 'background'

export type AppState = {
  getCurrent: () => AppStateName
  onChange: (listener: (state: AppStateName) => void) => Unsubscribe
}
