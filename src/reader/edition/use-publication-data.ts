import {useEffect, useEffectEvent, useState} from 'react'

import {loadEdition} from '#/catalogue/open-edition/load-edition'
import type {PublicationData} from '#/catalogue/open-edition/load-edition.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {resetStackAndNavigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import type {RenewedPart} from '#/downloads/download.types'

import {reportMissingFiles} from './missing-files'

/** The manifest is loaded first, and the edition's other files later. */
type LoadedEdition = PublicationData & {isLoadingFinished: boolean}

function getLoadedData(publicationId?: string): LoadedEdition | undefined {
  const {manifest, areFilesRead = false, ...files} = publicationId ? loadEdition(publicationId).loadedParts : {}
  return manifest && {isLoadingFinished: areFilesRead, manifest, ...files}
}

/**
 * Returns the `current` data, unless `data` belongs to another version of the edition or contains more of its files. When an
 * edition is loaded again, `data` contains only the manifest at first.
 */
function chooseMoreCompleteData(current: LoadedEdition | undefined, data: LoadedEdition) {
  if (current?.manifest.publicationFolderPath !== data.manifest.publicationFolderPath) return data
  if (!data.isLoadingFinished) return current
  if (!current.isLoadingFinished) return data
  // True if a file that was missing on the device has been downloaded since `current` was loaded.
  const hasNewFiles = (!current.metadata && data.metadata) || (!current.coordinates && data.coordinates)
  // The manifest is the same. Keeping the old object prevents effects that depend on it from running again.
  return hasNewFiles ? {...data, manifest: current.manifest} : current
}

/**
 * Loads the edition of a screen and returns the parts that are already loaded. Navigates to the kiosk if the edition isn't on
 * the device. Reloads the edition when `renewedPart` changes, which happens when a download that replaces some of its files
 * starts or ends. A successful download has removed the edition from the cache of `loadEdition()`, so the new files are read.
 */
export function useAvailablePublicationData(id?: PublicationIdentifier, renewedPart?: RenewedPart): LoadedEdition | undefined {
  const publicationId = id?.publicationId
  const [loaded, setLoaded] = useState(() => getLoadedData(publicationId))
  const report = useEffectEvent((data?: PublicationData) => id && reportMissingFiles(id, data))
  useEffect(() => {
    if (!publicationId) return
    let isCurrent = true
    const updateData = (data: LoadedEdition) => void (isCurrent && setLoaded(current => chooseMoreCompleteData(current, data)))
    const {manifest, data} = loadEdition(publicationId)
    void manifest.then(loadedManifest => loadedManifest && updateData({manifest: loadedManifest, isLoadingFinished: false}))
    void data.then(loadedData => {
      report(loadedData)
      if (loadedData) updateData({...loadedData, isLoadingFinished: true})
      else if (isCurrent) resetStackAndNavigate(EAppRouteName.KIOSK)
    })
    return () => void (isCurrent = false)
  }, [publicationId, renewedPart])
  // When `id` changes, the state contains the previous edition until the new one is loaded.
  return loaded?.manifest.publicationId === publicationId ? loaded : undefined
}

/** Like `useAvailablePublicationData`, but undefined until everything is loaded. */
export function usePublicationData(id?: PublicationIdentifier): PublicationData | undefined {
  const loaded = useAvailablePublicationData(id)
  return loaded?.isLoadingFinished ? loaded : undefined
}
