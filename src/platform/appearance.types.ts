import type {Unsubscribe} from './subscription'

export type ColorScheme = 'light' | 'dark'

export type Appearance = {
  getColorScheme: () => ColorScheme | undefined
  onChange: (listener: (scheme: ColorScheme | undefined) => void) => Unsubscribe
  /** Forces the scheme of the application's windows; "unspecified" follows the device again. */
  override: (scheme: ColorScheme | 'unspecified') => void
  /** The background is drawn on Android only. */
  setStatusBar: (style: 'light-content' | 'dark-content', backgroundColor: string) => void
}
