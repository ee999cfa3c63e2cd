import {useEffect, useEffectEvent, useState} from 'react'

import {openEdition} from '#/catalogue/open-edition/open-edition'
import type {PublicationData} from '#/catalogue/open-edition/open-edition.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {resetStackAndNavigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import type {RenewedPart} from '#/downloads/download.types'

import {reportMissingFiles} from './missing-files'

type Loaded = PublicationData & {isComplete: boolean}

function getKnownData(publicationId?: string): Loaded | undefined {
  const {manifest, ...others} = publicationId ? openEdition(publicationId).known : {}
  return manifest && {isComplete: false, manifest, ...others}
}

/** What is drawn stays, unless another version or a file that was lacking has come. */
function choose(held: Loaded | undefined, data: Loaded) {
  if (held?.manifest.publicationFolderPath !== data.manifest.publicationFolderPath) return data
  if (!held?.isComplete || !data.isComplete) return data.isComplete ? data : held
  const isMended = (!held.metadata && data.metadata) || (!held.coordinates && data.coordinates)
  return isMended ? {...data, manifest: held.manifest} : held
}

/**
 * The edition of a screen as far as it is read; one that isn't on the device leads back to the kiosk. Who shows it while a part
 * of it is renewed says so: lost files come into it, and a new version that is given up makes room for the one before.
 */
export function useArrivingPublicationData(id?: PublicationIdentifier, renewedPart?: RenewedPart): Loaded | undefined {
  const publicationId = id?.publicationId
  const [loaded, setLoaded] = useState(() => getKnownData(publicationId))
  const report = useEffectEvent((data?: PublicationData) => id && reportMissingFiles(id, data))
  useEffect(() => {
    if (!publicationId) return
    let isAwaited = true
    const take = (data: Loaded) => void (isAwaited && setLoaded(held => choose(held, data)))
    const {manifest, data} = openEdition(publicationId)
    void manifest.then(found => found && take({manifest: found, isComplete: false}))
    void data.then(found => {
      report(found)
      if (found) take({...found, isComplete: true})
      else if (isAwaited) resetStackAndNavigate(EAppRouteName.KIOSK)
    })
    return () => void (isAwaited = false)
  }, [publicationId, renewedPart])
  return loaded?.manifest.publicationId === publicationId ? loaded : undefined
}

/** The same, once all of it is read. */
export function usePublicationData(id?: PublicationIdentifier): PublicationData | undefined {
  const loaded = useArrivingPublicationData(id)
  return loaded?.isComplete ? loaded : undefined
}
