import {useIsFocused} from '@react-navigation/native'
import {useEffect, useEffectEvent} from 'react'
import {useSelector} from 'react-redux'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {selectAllCardsDownloaded} from '#/downloads/state/readiness-selectors'

import {useViewerStore, onEditionClosed} from './viewer-store'

function clearEditionState() {
  useViewerStore.getState().reset()
  for (const clearState of onEditionClosed()) clearState()
}

/**
 * Stores the open edition and the function `turnToPage` in the viewer store, where the function is called `notifyIndexChanged`.
 * Components outside the pages, such as the header, read them there. Repeated each time the screen gets the focus, because
 * another edition may have been open in the meantime.
 */
export function usePublishEdition(
  manifest: AManifest | undefined,
  startPageIndex: number,
  turnToPage: (pageIndex: number) => void,
) {
  const isFocused = useIsFocused()
  const turnPage = useEffectEvent(turnToPage)
  const storeStartPage = useEffectEvent(() => useViewerStore.getState().setCurrPages([startPageIndex]))
  useEffect(() => clearEditionState, [])
  useEffect(() => {
    if (isFocused) useViewerStore.getState().setNotifyIndexChanged(pageIndex => turnPage(pageIndex))
  }, [isFocused])

  useEffect(() => {
    if (!manifest || !isFocused) return
    const {publicationId, format} = manifest
    const {setManifestPublicationId, setManifestFormat} = useViewerStore.getState()
    setManifestPublicationId(publicationId)
    setManifestFormat(format)
    // Undefined until the viewer displays the pages. From then on, the viewer stores the current page itself.
    const {currProgressIndices: displayedPages} = useViewerStore.getState()
    if (!displayedPages) storeStartPage()
  }, [manifest, isFocused])
}

/** Enables the overview of all pages as soon as the card of every page has been downloaded. */
export function useEnableInEditionNavigation(id: PublicationIdentifier, manifest?: AManifest) {
  const isEnabled = useSelector(selectAllCardsDownloaded(id, manifest))
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) useViewerStore.getState().setInEditionNavigationEnabled(isEnabled)
  }, [isEnabled, isFocused])
}
