import {useSyncExternalStore} from 'react'

import {device} from '#/platform/device'

/** A value that depends on the window size. The component re-renders only when the value changes. */
export const useWindowValue = <Value extends string | number | boolean>(getValue: () => Value) =>
  useSyncExternalStore(device.onWindowSizeChange, getValue)
