import {AppState as System, type AppStateStatus} from 'react-native'

import type {AppState, AppStateName} from './app-state.types'

// The types of React Native also include "unknown" and "extension", which don't occur in this app. They count as active.
const nameOf = (status: AppStateStatus): AppStateName => (status === 'background' || status === 'inactive' ? status : 'active')

export const appState: AppState = {
  getCurrent: () => nameOf(System.currentState),
  onChange: listener => {
    const subscription = System.addEventListener('change', status => listener(nameOf(status)))
    return () => subscription.remove()
  },
}
