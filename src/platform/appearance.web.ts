import type {Appearance} from './appearance.types'

const query = window.matchMedia('(prefers-color-scheme: dark)')
const getColorScheme = () => (query.matches ? 'dark' : 'light')

/** A page can't change the browser's own scheme and has no status bar. */
export const appearance: Appearance = {
  getColorScheme,
  onChange: listener => {
    const report = () => listener(getColorScheme())
    query.addEventListener('change', report)
    return () => query.removeEventListener('change', report)
  },
  override: () => {},
  setStatusBar: () => {},
}
