import {createRegistry} from '#/core/seam'

/** Starts the module of a tab anew, where the part behind its route offers that. */
type Reload = (screenRoute: string, moduleKey: string | undefined) => void

export const moduleReloads = createRegistry<Reload>('moduleReloads')

export const reloadModule: Reload = (...module) => moduleReloads().forEach(reload => reload(...module))
