import type {ImageSourcePropType} from 'react-native'

/** The title's packed pictures by the names under which the configuration and the screens ask for them. */
export const images: Record<string, ImageSourcePropType> = {
  'cardList1ContentViewModalImage.png': require('./images/cardList1ContentViewModalImage.png'),
}
