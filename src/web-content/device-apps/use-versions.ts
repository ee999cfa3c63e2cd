import {useShallow} from 'zustand/react/shallow'

import {useOnDeviceWebAppSystem} from './versions'

// `useShallow` returns the same object as long as no field has changed.

export const useLatestVersion = () =>
  useOnDeviceWebAppSystem(useShallow(({getVersionForEtag, latestEtag}) => getVersionForEtag(latestEtag)))

export const useActiveVersion = () =>
  useOnDeviceWebAppSystem(useShallow(({getVersionForUUID, activeVersionUUID}) => getVersionForUUID(activeVersionUUID)))
