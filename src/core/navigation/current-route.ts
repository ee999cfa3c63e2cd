export interface CurrentRoute {
  name: string
  params?: object
}

let read: () => CurrentRoute | undefined = () => undefined

/** The navigator tells from here on which route has the focus. */
export const registerCurrentRoute = (reader: typeof read) => void (read = reader)

/** The focused route; absent while there is no navigator. */
export const getCurrentRoute = () => read()
export const getCurrentRouteName = () => read()?.name
