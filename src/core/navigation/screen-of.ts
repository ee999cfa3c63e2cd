import type {Screen} from '#/core/feature'
import {createSeam} from '#/core/seam'

/** Returns the description of a route's screen. Undefined for routes inside a nested navigator. */
export const getScreen = createSeam('getScreen', (_route: string): Screen | undefined => undefined)
