import {useFocusEffect} from '@react-navigation/native'
import {useCallback, useState} from 'react'

import type {AManifest} from '#/catalogue/manifest/manifest'
import {getPublicationManifest} from '#/catalogue/stored-manifests'

/** The manifest of an edition on the device, looked for each time the screen gains focus until it is there. */
export function useManifest(publicationId: string): AManifest | undefined {
  const [manifest, setManifest] = useState<AManifest>()
  const load = useCallback(() => {
    if (manifest) return
    void getPublicationManifest(publicationId).then(stored => {
      if (stored?.publicationId === publicationId) setManifest(held => held ?? stored)
    })
  }, [manifest, publicationId])
  useFocusEffect(load)
  return manifest?.publicationId === publicationId ? manifest : undefined
}
