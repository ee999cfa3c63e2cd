import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {useSelector} from 'react-redux'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {WithDownloads} from '#/downloads/download.types'
import {selectAllCardsDownloaded} from '#/downloads/state/readiness-selectors'

import {useViewerStore, whenEditionIsLeft} from './viewer-store'

function leaveEdition() {
  useViewerStore.getState().reset()
  for (const forget of whenEditionIsLeft()) forget()
}

/** Tells the parts around the pages which edition is on screen and how to move in it; anew when it comes back into view. */
export function usePublishedView(manifest: AManifest | undefined, startPageIndex: number, moveTo: (pageIndex: number) => void) {
  const isFocused = useIsFocused()
  const move = useEffectEvent(moveTo)
  const publishStart = useEffectEvent(() => useViewerStore.getState().setCurrPages([startPageIndex]))
  useEffect(() => leaveEdition, [])
  useEffect(() => {
    if (isFocused) useViewerStore.getState().setNotifyIndexChanged(pageIndex => move(pageIndex))
  }, [isFocused])

  useEffect(() => {
    if (!manifest || !isFocused) return
    const {publicationId, format} = manifest
    const {setManifestPublicationId, setManifestFormat} = useViewerStore.getState()
    setManifestPublicationId(publicationId)
    setManifestFormat(format)
    // The pages themselves may have reported first.
    if (!useViewerStore.getState().currProgressIndices) publishStart()
  }, [manifest, isFocused])
}

/** One can jump in an edition once each of its pages has something to show. */
export function useEnableInEditionNavigation(id: PublicationIdentifier, manifest?: AManifest) {
  const isEnabled = useSelector((state: WithDownloads) => selectAllCardsDownloaded(id, manifest)(state))
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) useViewerStore.getState().setInEditionNavigationEnabled(isEnabled)
  }, [isEnabled, isFocused])
}
