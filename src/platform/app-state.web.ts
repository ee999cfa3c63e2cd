import type {AppState, AppStateName} from './app-state.types'

const getCurrent = (): AppStateName => (document.visibilityState === 'hidden' ? 'background' : 'active')

export const appState: AppState = {
  getCurrent,
  onChange: listener => {
    const handleVisibilityChange = () => listener(getCurrent())
    document.addEventListener('visibilitychange', handleVisibilityChange)
    return () => document.removeEventListener('visibilitychange', handleVisibilityChange)
  },
}
