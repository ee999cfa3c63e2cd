import {useSyncExternalStore} from 'react'

import {device} from '#/platform/device'

/** Something that follows from the size of the window; draws again only when it changes. */
export const useWindowFact = <Fact extends string | number | boolean>(read: () => Fact) =>
  useSyncExternalStore(device.onWindowSizeChange, read)
