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
  const isFinished = useRef(false)
  const [initialEditions] = useState(editions)
  const finish = (bytes: number) => {
    isFinished.current = true
    setSizeText(getSizeText(bytes))
  }
  useEffect(() => {
    void getAllSizes(initialEditions)
      .catch((): number[] => [])
      .then(sizes => {
        // Ignores the result if `clear()` was called during the calculation.
        if (!isFinished.current) finish(sizes.reduce((total, size) => total + size, 0))
      })
    return () => void (isFinished.current = true)
  }, [initialEditions])
  return {text: sizeText, clear: () => finish(0)}
}
