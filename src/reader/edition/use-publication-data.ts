import {useEffect, useEffectEvent, useState} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {resetStackAndNavigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/vocabularies'

import {loadPublicationData, type PublicationData} from './publication-data'

/** The edition of a screen, once all of it is read; one that isn't on the device leads back to the kiosk. */
export function usePublicationData(id?: PublicationIdentifier): PublicationData | undefined {
  const publicationId = id?.publicationId
  const [loaded, setLoaded] = useState<PublicationData>()
  const load = useEffectEvent(() => (id ? loadPublicationData(id) : new Promise<never>(() => undefined)))
  useEffect(() => {
    let isAwaited = true
    void load().then(data => {
      if (!isAwaited) return
      if (data) setLoaded(data)
      else resetStackAndNavigate(EAppRouteName.KIOSK)
    })
    return () => void (isAwaited = false)
  }, [publicationId])
  return loaded?.manifest.publicationId === publicationId ? loaded : undefined
}
