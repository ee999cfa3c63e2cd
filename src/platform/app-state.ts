import {AppState as NativeAppState, type AppStateStatus} from 'react-native'

import type {AppState, AppStateName} from './app-state.types'

// The types of React Native also include "unknown" and "extension", which don't occur in this app. They count as active.
const toAppStateName = (status: AppStateStatus): AppStateName =>
  status === 'background' || status === 'inactive' ? status : 'active'

export const appState: AppState = {
  getCurrent: () => toAppStateName(NativeAppState.currentState),
  onChange: listener => {
    const subscription = NativeAppState.addEventListener('change', status => listener(toAppStateName(status)))
    return () => subscription.remove()
  },
}
