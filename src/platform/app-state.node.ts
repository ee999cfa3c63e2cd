import type {AppState, AppStateName} from './app-state.types'
import {createEmitter} from './subscription'

const changes = createEmitter<AppStateName>()
let current: AppStateName = 'active'

export const setAppState = (state: AppStateName) => {
  current = state
  changes.emit(state)
}

export const appState: AppState = {getCurrent: () => current, onChange: changes.subscribe}
