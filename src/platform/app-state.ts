import {AppState as System, type AppStateStatus} from 'react-native'

import type {AppState, AppStateName} from './app-state.types'

// After a start in the background, React Native reports "unknown" until the first change. This counts as active.
const nameOf = (status: AppStateStatus): AppStateName => (status === 'background' || status === 'inactive' ? status : 'active')

export const appState: AppState = {
  getCurrent: () => nameOf(System.currentState),
  onChange: listener => {
    const subscription = System.addEventListener('change', status => listener(nameOf(status)))
    return () => subscription.remove()
  },
}
