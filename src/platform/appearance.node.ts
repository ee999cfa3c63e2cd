import type {Appearance, ColorScheme} from './appearance.types'
import {createEmitter} from './subscription'

const changes = createEmitter<ColorScheme | undefined>()
let currentScheme: ColorScheme | undefined = 'light'

export const setColorScheme = (scheme: ColorScheme | undefined) => {
  currentScheme = scheme
  changes.emit(scheme)
}

export const appearance: Appearance = {
  getColorScheme: () => currentScheme,
  onChange: changes.subscribe,
  override: () => {},
  setStatusBar: () => {},
}
