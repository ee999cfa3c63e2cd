import {useEffect, useRef, useState} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getAllSizes} from '#/downloads/files/edition-size'
import {getSizeText} from '#/i18n/size-text'

/**
 * Returns the storage that the editions use. It is calculated only once, so callers must call `clear()` after deleting the
 * editions.
 */
export function useUsedStorage(editions: PublicationIdentifier[]) {
  const [text, setText] = useState('')
  const isSettled = useRef(false)
  const [editionsAtStart] = useState(editions)
  const settle = (bytes: number) => {
    isSettled.current = true
    setText(getSizeText(bytes))
  }
  useEffect(() => {
    void getAllSizes(editionsAtStart)
      .catch((): number[] => [])
      // Ignores the result if `clear()` was called during the calculation.
      .then(sizes => isSettled.current || settle(sizes.reduce((total, size) => total + size, 0)))
    return () => void (isSettled.current = true)
  }, [editionsAtStart])
  return {text, clear: () => settle(0)}
}
