import {useShallow} from 'zustand/react/shallow'

import {useOnDeviceWebAppSystem} from './versions'

// The same record while nothing in it changed.

export const useLatestVersion = () =>
  useOnDeviceWebAppSystem(useShallow(({getVersionForEtag, latestEtag}) => getVersionForEtag(latestEtag)))

export const useActiveVersion = () =>
  useOnDeviceWebAppSystem(useShallow(({getVersionForUUID, activeVersionUUID}) => getVersionForUUID(activeVersionUUID)))
