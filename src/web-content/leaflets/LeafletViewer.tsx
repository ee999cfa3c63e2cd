import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {useOpenedFolviaDocumentUrl} from './opened-document'

const FolviaModal = loadedWhenDrawn(() => import('./FolviaModal'))

/** Stands beside the screens and waits for a leaflet to be opened. */
export function LeafletViewer() {
  const url = useOpenedFolviaDocumentUrl()
  return url ? <FolviaModal url={url} /> : null
}
