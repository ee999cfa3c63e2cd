import {Platform} from 'react-native'

/** What a key of a keyboard does in a browser while the element has the focus. */
export const onKey = (wanted: string, act: () => void) =>
  Platform.select({web: {onKeyDown: ({key}: KeyboardEvent) => void (key === wanted && act())}})
