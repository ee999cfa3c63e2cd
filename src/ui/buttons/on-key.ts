import {Platform} from 'react-native'

/** In browsers, calls `onPress` when the key is pressed while the element has the focus. */
export const onKey = (expectedKey: string, onPress: () => void) =>
  Platform.select({web: {onKeyDown: ({key}: KeyboardEvent) => void (key === expectedKey && onPress())}})
