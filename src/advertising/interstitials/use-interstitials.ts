import {useIsFocused} from '@react-navigation/native'
import {useEffect, useId} from 'react'
import {useStore} from 'zustand'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import type {Interstitial} from './interstitial.types'
import {readersStore} from './readers-store'

const NOTHING: Interstitial[] = []

/**
 * The interstitials for an edition. The array only changes with its content. They are loaded by `EditionInterstitials`, so the
 * pages don't wait for them.
 */
export function useInterstitials(publicationIdentifier?: PublicationIdentifier): Interstitial[] {
  const key = useId()
  const isFocused = useIsFocused()
  useEffect(
    () => readersStore.getState().setReader(key, {publicationIdentifier, isFocused}),
    [key, publicationIdentifier, isFocused],
  )
  useEffect(() => () => readersStore.getState().removeReader(key), [key])
  return useStore(readersStore, ({interstitials}) => interstitials[key] ?? NOTHING)
}
