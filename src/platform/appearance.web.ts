import type {Appearance} from './appearance.types'

const query = window.matchMedia('(prefers-color-scheme: dark)')
const getColorScheme = () => (query.matches ? 'dark' : 'light')

/** In a browser, the app can't override the color scheme, and there is no status bar. */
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
