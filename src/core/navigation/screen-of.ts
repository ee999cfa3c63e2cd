import type {Screen} from '#/core/feature'
import {createSeam} from '#/core/seam'

/** How the part behind a route describes its screen; nothing for routes that stand in a navigator of their own. */
export const getScreen = createSeam('getScreen', (_route: string): Screen | undefined => undefined)
