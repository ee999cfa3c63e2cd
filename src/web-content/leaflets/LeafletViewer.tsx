import {lazyComponent} from '#/ui/navigation/lazy-component'

import {useOpenedFolviaDocumentUrl} from './opened-document'

const FolviaModal = lazyComponent(() => import('./FolviaModal'))

/** Mounted beside the screens. Shows a leaflet when one is opened. */
export function LeafletViewer() {
  const url = useOpenedFolviaDocumentUrl()
  return url ? <FolviaModal url={url} /> : null
}
