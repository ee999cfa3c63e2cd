import {useEffect, useState} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {FileLog} from '#/core/file-log/file-log'
import {getAllSizes} from '#/downloads/files/edition-size'
import {getSizeText} from '#/i18n/size-text'

/** Returns the storage that the editions use, as text. While a new size is calculated, the previous text stays. */
export function useSizeText(editions: PublicationIdentifier[]) {
  const [text, setText] = useState(getSizeText(0))
  useEffect(() => {
    let isCurrent = true
    getAllSizes(editions)
      .then(sizes => {
        if (isCurrent) setText(getSizeText(sizes.reduce((total, size) => total + size, 0)))
      })
      .catch(error => FileLog.error(`Something went wrong when calculating file sizes: ${error}`))
    return () => {
      isCurrent = false
    }
  }, [editions])
  return text
}
