import {loadedWhenDrawn} from '#/ui/navigation/loaded-when-drawn'

import {useOpenedFolviaDocumentUrl} from './opened-document'

const FolviaModal = loadedWhenDrawn(() => import('./FolviaModal'))

/** Mounted beside the screens. Shows a leaflet when one is opened. */
export function LeafletViewer() {
  const url = useOpenedFolviaDocumentUrl()
  return url ? <FolviaModal url={url} /> : null
}
