import {lazyComponent} from '#/ui/navigation/lazy-component'

import {useOpenedFolviaDocumentUrl} from './opened-document'

const FolviaModal = lazyComponent(() => import('./FolviaModal'))

/** Displays the leaflet that the user has opened, on top of all screens. */
export function LeafletViewer() {
  const url = useOpenedFolviaDocumentUrl()
  return url ? <FolviaModal url={url} /> : null
}
