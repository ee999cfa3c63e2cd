import {createRegistry} from '#/core/extension-points'

/** Reloads the module of a tab, if the module supports reloading. */
type Reload = (screenRoute: string, moduleKey: string | undefined) => void

export const moduleReloads = createRegistry<Reload>('moduleReloads')

export const reloadModule: Reload = (...module) => moduleReloads().forEach(reload => reload(...module))
