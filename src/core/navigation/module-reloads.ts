/** Starts the module of a tab anew, where the part behind its route offers that. */
type Reload = (screenRoute: string, moduleKey: string | undefined) => void

const registered: Reload[] = []

export const moduleReloads = {
  register: (reload: Reload) => void registered.push(reload),
  reload: (...module: Parameters<Reload>) => registered.forEach(reload => reload(...module)),
}
