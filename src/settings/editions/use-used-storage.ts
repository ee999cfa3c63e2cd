import {useEffect, useRef, useState} from 'react'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {getAllSizes} from '#/downloads/files/edition-size'
import {getSizeText} from '#/i18n/size-text'

/** The room that the editions take, computed once; `clear` is for who has just removed them. */
export function useUsedStorage(editions: PublicationIdentifier[]) {
  const [text, setText] = useState('')
  const isSettled = useRef(false)
  const [editionsAtStart] = useState(editions)
  const settle = (bytes: number) => {
    isSettled.current = true
    setText(getSizeText(bytes))
  }
  useEffect(() => {
    getAllSizes(editionsAtStart)
      .catch((): number[] => [])
      // What was counted before a removal says nothing about afterwards.
      .then(sizes => isSettled.current || settle(sizes.reduce((total, size) => total + size, 0)))
    return () => void (isSettled.current = true)
  }, [editionsAtStart])
  return {text, clear: () => settle(0)}
}
