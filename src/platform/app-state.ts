import {AppState as System, type AppStateStatus} from 'react-native'

import type {AppState, AppStateName} from './app-state.types'

// React Native reports "unknown" if the app was started in the background and hasn't changed its state since. This counts as
// active.
const nameOf = (status: AppStateStatus): AppStateName => (status === 'background' || status === 'inactive' ? status : 'active')

export const appState: AppState = {
  getCurrent: () => nameOf(System.currentState),
  onChange: listener => {
    const subscription = System.addEventListener('change', status => listener(nameOf(status)))
    return () => subscription.remove()
  },
}
