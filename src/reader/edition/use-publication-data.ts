import {useEffect, useEffectEvent, useState} from 'react'

import {openEdition} from '#/catalogue/open-edition/open-edition'
import type {PublicationData} from '#/catalogue/open-edition/open-edition.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {resetStackAndNavigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'

import {reportMissingFiles} from './missing-files'

type Loaded = PublicationData & {isComplete: boolean}

function getKnownData(publicationId?: string): Loaded | undefined {
  const {manifest, ...others} = publicationId ? openEdition(publicationId).known : {}
  return manifest && {isComplete: false, manifest, ...others}
}

/**
 * The edition of a screen as far as it is read; one that isn't on the device leads back to the kiosk. Who shows a new version
 * as it arrives says so: should that be given up, the one before it takes its place.
 */
export function useArrivingPublicationData(id?: PublicationIdentifier, isNewVersion = false): Loaded | undefined {
  const publicationId = id?.publicationId
  const [loaded, setLoaded] = useState(() => getKnownData(publicationId))
  const report = useEffectEvent((data?: PublicationData) => id && reportMissingFiles(id, data))
  useEffect(() => {
    if (!publicationId) return
    let isAwaited = true
    const take = (data: Loaded) => {
      const isNews = (held?: Loaded) =>
        held?.manifest.publicationFolderPath !== data.manifest.publicationFolderPath || (data.isComplete && !held.isComplete)
      if (isAwaited) setLoaded(held => (isNews(held) ? data : held))
    }
    const {manifest, data} = openEdition(publicationId)
    void manifest.then(found => found && take({manifest: found, isComplete: false}))
    void data.then(found => {
      report(found)
      if (found) take({...found, isComplete: true})
      else if (isAwaited) resetStackAndNavigate(EAppRouteName.KIOSK)
    })
    return () => void (isAwaited = false)
  }, [publicationId, isNewVersion])
  return loaded?.manifest.publicationId === publicationId ? loaded : undefined
}

/** The same, once all of it is read. */
export function usePublicationData(id?: PublicationIdentifier): PublicationData | undefined {
  const loaded = useArrivingPublicationData(id)
  return loaded?.isComplete ? loaded : undefined
}
