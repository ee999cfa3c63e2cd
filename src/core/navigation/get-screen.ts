import {createExtensionPoint} from '#/core/extension-points'
import type {Screen} from '#/core/feature'

/** Returns the `Screen` that a feature has defined for the route. Undefined for routes inside a nested navigator. */
export const getScreen = createExtensionPoint('getScreen', (_route: string): Screen | undefined => undefined)
