import {createStore} from 'zustand/vanilla'

import type {PublicationIdentifier} from '#/catalogue/publication-identity'

import type {Interstitial} from './interstitial.types'

/** An open screen that displays the pages or articles of an edition. */
export interface Reader {
  /** Undefined if the screen must not display interstitials. */
  publicationIdentifier?: PublicationIdentifier
  isFocused: boolean
}

interface Readers {
  readers: Record<string, Reader>
  interstitials: Record<string, Interstitial[]>
  isKioskFocused: boolean
  setReaderScreen: (key: string, reader: Reader) => void
  removeReaderScreen: (key: string) => void
  setInterstitials: (key: string, newInterstitials: Interstitial[]) => void
  setKioskFocused: (isKioskFocused: boolean) => void
}

const withoutKey = <Value>(record: Record<string, Value>, key: string) => {
  const {[key]: _, ...others} = record
  return others
}

/** All open reader screens, and the interstitials of each. */
export const readersStore = createStore<Readers>()(set => ({
  readers: {},
  interstitials: {},
  isKioskFocused: false,
  setReaderScreen: (key, reader) => set(({readers}) => ({readers: {...readers, [key]: reader}})),
  removeReaderScreen: key =>
    set(({readers, interstitials}) => ({readers: withoutKey(readers, key), interstitials: withoutKey(interstitials, key)})),
  setInterstitials: (key, newInterstitials) =>
    set(({interstitials}) => ({interstitials: {...interstitials, [key]: newInterstitials}})),
  setKioskFocused: isKioskFocused => set({isKioskFocused}),
}))
