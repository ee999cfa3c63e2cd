import {useEffect, useRef, useState} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getAllSizes} from '#/downloads/files/edition-size'
import {getSizeText} from '#/i18n/size-text'

/**
 * Returns the storage that the editions use. It is calculated only once, so callers must call `clear()` after deleting the
 * editions.
 */
export function useUsedStorage(editions: PublicationIdentifier[]) {
  const [sizeText, setSizeText] = useState('')
  const wasCleared = useRef(false)
  const [initialEditions] = useState(editions)
  useEffect(() => {
    void getAllSizes(initialEditions)
      .catch((): number[] => [])
      .then(sizes => {
        // If the editions were deleted during the calculation, the result is outdated.
        if (!wasCleared.current) setSizeText(getSizeText(sizes.reduce((total, size) => total + size, 0)))
      })
  }, [initialEditions])
  const clear = () => {
    wasCleared.current = true
    setSizeText(getSizeText(0))
  }
  return {text: sizeText, clear}
}
