import type {ViewProps} from 'react-native'

export interface SvgMarkupProps extends Omit<ViewProps, 'children'> {
  markup: string
}
