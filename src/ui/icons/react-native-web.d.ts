declare module 'react-native-web' {
  import type {ReactElement} from 'react'

  /** A browser element that takes the styles and properties of a view. */
  export const unstable_createElement: (type: string, props: object) => ReactElement
}
