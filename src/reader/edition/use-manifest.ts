import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useState} from 'react'

import type {AManifest} from '#/catalogue/manifest/manifest'
import {openEdition} from '#/catalogue/open-edition/open-edition'

/** The manifest of an edition on the device, looked for each time the screen gains focus until it is there. */
export function useManifest(publicationId: string): AManifest | undefined {
  const [manifest, setManifest] = useState(() => openEdition(publicationId).known.manifest)
  const isKnown = manifest?.publicationId === publicationId
  const load = useCallback(() => {
    if (isKnown) return
    void openEdition(publicationId).manifest.then(found => found && setManifest(found))
  }, [isKnown, publicationId])
  useFocusEffect(load)
  return isKnown ? manifest : undefined
}
