import {Platform} from 'react-native'

/** In browsers, calls `act` when the key is pressed while the element has the focus. */
export const onKey = (wanted: string, act: () => void) =>
  Platform.select({web: {onKeyDown: ({key}: KeyboardEvent) => void (key === wanted && act())}})
