import {useIsFocused} from '@react-navigation/native'
import {useEffect, useId} from 'react'
import {useStore} from 'zustand'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import type {Interstitial} from './interstitial.types'
import {readersStore} from './readers-store'

const NOTHING: Interstitial[] = []

/**
 * What stands between the pages and articles of an edition; the same list while nothing changes. The pages don't wait for
 * it: it is put together beside the screens (`EditionInterstitials`).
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
