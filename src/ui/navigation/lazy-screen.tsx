import {ScreenFailure} from '#/ui/widgets/ScreenFailure'

import {type LoadComponent, lazyComponent} from './lazy-component'

/** A screen whose code is loaded on demand. If loading fails, the screen shows an error with a link to try again. */
export const lazyScreen = (load: LoadComponent) => lazyComponent(load, ScreenFailure)
