import {useEffect, useEffectEvent, useState} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {resetStackAndNavigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

import {loadPublicationData, type PublicationData} from './publication-data'

type Loaded = PublicationData & {isComplete: boolean}

/** The edition of a screen as far as it is read; one that isn't on the device leads back to the kiosk. */
export function useArrivingPublicationData(id?: PublicationIdentifier): Loaded | undefined {
  const publicationId = id?.publicationId
  const [loaded, setLoaded] = useState<Loaded>()
  const load = useEffectEvent((take: (data: Loaded) => void) =>
    id ? loadPublicationData(id, manifest => take({manifest, isComplete: false})) : undefined,
  )
  useEffect(() => {
    let isAwaited = true
    const take = (data: Loaded) => {
      if (isAwaited) setLoaded(data)
    }
    void load(take)?.then(data => {
      if (data) take({...data, isComplete: true})
      else if (isAwaited) resetStackAndNavigate(EAppRouteName.KIOSK)
    })
    return () => void (isAwaited = false)
  }, [publicationId])
  return loaded?.manifest.publicationId === publicationId ? loaded : undefined
}

/** The same, once all of it is read. */
export function usePublicationData(id?: PublicationIdentifier): PublicationData | undefined {
  const loaded = useArrivingPublicationData(id)
  return loaded?.isComplete ? loaded : undefined
}
