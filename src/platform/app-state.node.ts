import type {AppState, AppStateName} from './app-state.types'
import {createEmitter} from './subscription'

const changes = createEmitter<AppStateName>()
let currentState: AppStateName = 'active'

export const setAppState = (state: AppStateName) => {
  currentState = state
  changes.emit(state)
}

export const appState: AppState = {getCurrent: () => currentState, onChange: changes.subscribe}
