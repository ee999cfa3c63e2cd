export interface CurrentRoute {
  name: string
  params?: object
}

let readCurrentRoute: () => CurrentRoute | undefined = () => undefined

/** Sets the function that returns the focused route. */
export const registerCurrentRoute = (reader: typeof readCurrentRoute) => void (readCurrentRoute = reader)

/** Returns undefined while no navigator is mounted. */
export const getCurrentRoute = () => readCurrentRoute()
export const getCurrentRouteName = () => readCurrentRoute()?.name
