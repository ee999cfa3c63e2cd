export interface CurrentRoute {
  name: string
  params?: object
}

let read: () => CurrentRoute | undefined = () => undefined

/** Sets the function that returns the focused route. */
export const registerCurrentRoute = (reader: typeof read) => void (read = reader)

/** Returns undefined while no navigator is mounted. */
export const getCurrentRoute = () => read()
export const getCurrentRouteName = () => read()?.name
