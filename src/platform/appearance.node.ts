import type {Appearance, ColorScheme} from './appearance.types'
import {createEmitter} from './subscription'

const changes = createEmitter<ColorScheme | undefined>()
let current: ColorScheme | undefined = 'light'

export const setColorScheme = (scheme: ColorScheme | undefined) => {
  current = scheme
  changes.emit(scheme)
}

export const appearance: Appearance = {
  getColorScheme: () => current,
  onChange: changes.subscribe,
  override: () => {},
  setStatusBar: () => {},
}
