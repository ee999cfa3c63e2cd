import {useEffect, useState} from 'react'
import {shallowEqual, useSelector} from 'react-redux'

import {loadEdition} from '#/catalogue/open-edition/load-edition'
import type {PublicationData} from '#/catalogue/open-edition/load-edition.types'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectPublication} from '#/catalogue/publication-lists/list-lookups'
import type {WithPublicationLists} from '#/catalogue/publication-lists/publication-list-state'

import type {EditionInfo} from './select-ads'

const getLoadedFiles = (publicationId?: string): Partial<PublicationData> =>
  publicationId ? {...loadEdition(publicationId).loadedParts} : {}

/** Returns the edition's manifest and metadata. Both are undefined until they have been read. */
export function useEditionFiles(publicationId?: string): Partial<PublicationData> {
  const [files, setFiles] = useState(() => getLoadedFiles(publicationId))
  useEffect(() => {
    if (!publicationId) return
    let isCurrent = true
    const updateFiles = ({manifest, metadata}: Partial<PublicationData>) => {
      if (!isCurrent) return
      setFiles(previousFiles => {
        const isUnchanged = previousFiles.manifest === manifest && previousFiles.metadata === metadata
        return isUnchanged ? previousFiles : {manifest, metadata}
      })
    }
    void loadEdition(publicationId).data.then(data => data && updateFiles(data))
    return () => void (isCurrent = false)
  }, [publicationId])
  return files.manifest?.publicationId === publicationId ? files : {}
}

/** Combines the edition's data from the publication list and from its manifest. */
export function useEditionInfo(id: PublicationIdentifier | undefined, {manifest}: Partial<PublicationData>): EditionInfo {
  const record = useSelector((state: WithPublicationLists) => {
    const {publicationType, publicationTitleFormat, downloadToken, publicationTitleId} =
      (id && selectPublication(id)(state)) ?? {}
    return {publicationType, publicationTitleFormat, downloadToken, publicationTitleId}
  }, shallowEqual)
  return {
    ...record,
    sectionNames: manifest?.sections.map(({name}) => name) ?? [],
    numberOfPages: manifest?.pages.length ?? 0,
  }
}
