import type {ManifestPage} from '#/catalogue/manifest/manifest.types'
import {config} from '#/core/config/config'
import {isIos} from '#/core/device/device-info'
import {handleOpenInBrowserType} from '#/core/navigation/browser-opener'
import type {PageLoadRequest} from '#/platform/page-view/page-view.types'

export type OpenTeaser = (publicationPageId: number, previousPublicationPageId: number) => void

/** The pages to which links in an HTML bundle can lead, and the function that makes the reader turn to them. */
export interface LinkedPages {
  openTeaser: OpenTeaser
  previousPublicationPageId: number
  pages: ManifestPage[]
}

const isFile = (address: string) => address.startsWith('file://')

/**
 * Returns whether the web view of an HTML bundle may load a URL. Otherwise, turns to the linked page of the edition, or opens the
 * URL in a browser.
 */
export function mayLoadInBundle({url, mainDocumentURL, navigationType}: PageLoadRequest, linked?: LinkedPages) {
  const address = mainDocumentURL || url
  const isTap = !isIos() || navigationType === 'click'
  if (linked && isTap && isFile(address) && !config.reader.htmlBundleHorsSeriesSupportTwoLayerNavigation) {
    const target = linked.pages.find(({pageIndexPath}) => pageIndexPath && address.includes(`/${pageIndexPath}`))
    if (target) {
      linked.openTeaser(target.publicationPageId, linked.previousPublicationPageId)
      return false
    }
  }
  if (!config.linking.webviewUrlConfig || isFile(address)) return true
  handleOpenInBrowserType(address)
  return false
}
