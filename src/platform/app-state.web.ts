import type {AppState, AppStateName} from './app-state.types'

const getCurrent = (): AppStateName => (document.visibilityState === 'hidden' ? 'background' : 'active')

export const appState: AppState = {
  getCurrent,
  onChange: listener => {
    const report = () => listener(getCurrent())
    document.addEventListener('visibilitychange', report)
    return () => document.removeEventListener('visibilitychange', report)
  },
}
