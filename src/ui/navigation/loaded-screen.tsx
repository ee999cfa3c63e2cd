import {ScreenFailure} from '#/ui/widgets/ScreenFailure'

import {type LoadComponent, loadedWhenDrawn} from './loaded-when-drawn'

/** A screen whose code is loaded on demand. If that fails, it shows an error with a link to try again. */
export const loadedScreen = (load: LoadComponent) => loadedWhenDrawn(load, ScreenFailure)
