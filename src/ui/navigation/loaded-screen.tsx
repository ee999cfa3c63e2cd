import {ScreenFailure} from '#/ui/widgets/ScreenFailure'

import {type LoadComponent, loadedWhenDrawn} from './loaded-when-drawn'

/** A whole screen, which says that it failed and lets the reader try again. */
export const loadedScreen = (load: LoadComponent) => loadedWhenDrawn(load, ScreenFailure)
