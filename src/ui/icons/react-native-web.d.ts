declare module 'react-native-web' {
  import type {ReactElement} from 'react'

  /** Creates a DOM element that takes the styles and props of a `View`. */
  export const unstable_createElement: (type: string, props: object) => ReactElement
}
