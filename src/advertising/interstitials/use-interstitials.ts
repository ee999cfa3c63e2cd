import {useIsFocused} from '@react-navigation/native'
import {useEffect, useId} from 'react'
import {useStore} from 'zustand'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import type {Interstitial} from './interstitial.types'
import {readersStore} from './readers-store'

const NO_INTERSTITIALS: Interstitial[] = []

/**
 * Returns the interstitials that are ready for an edition, without delaying its pages: `EditionInterstitials` loads them in the
 * background, for each screen in `readersStore`. The array stays the same until its content changes.
 */
export function useInterstitials(publicationIdentifier?: PublicationIdentifier): Interstitial[] {
  const key = useId()
  const isFocused = useIsFocused()
  useEffect(() => {
    readersStore.getState().setReaderScreen(key, {publicationIdentifier, isFocused})
  }, [key, publicationIdentifier, isFocused])
  useEffect(() => () => readersStore.getState().removeReaderScreen(key), [key])
  return useStore(readersStore, ({interstitials}) => interstitials[key] ?? NO_INTERSTITIALS)
}
