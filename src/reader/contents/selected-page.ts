import {getPageIndexExcludingInterstitials} from '#/advertising/interstitials/sequence'
import type {ManifestSection} from '#/catalogue/formats/sections'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

type Page = Pick<ManifestPage, 'pageNumber' | 'publicationPageId'>

/** The first page of a section. */
export function getSelectedPage(sections: ManifestSection[], name: string, pages: Page[]) {
  const section = sections.find(candidate => candidate.name === name) ?? sections[0]
  const pageNumber = section?.pages[0] ?? 1
  const page = pages.find(candidate => candidate.pageNumber === pageNumber)
  return {selectedPageIndex: pageNumber - 1, selectedPublicationPageId: page?.publicationPageId ?? 0}
}

export interface ReadingPosition {
  currPageIndices?: number[]
  currProgressIndices?: number[]
  swiperInterstitialsPosition?: number[]
  startPageIndex?: number
  publicationPageId?: number
}

/** The name of the section that is being read. */
export function getCurrentSection(manifest: AManifest, position: ReadingPosition) {
  const {pages, sections} = manifest
  const {swiperInterstitialsPosition, startPageIndex = 0, publicationPageId} = position
  // In digital editions, `swiperIndices` also count interstitials, and `pageIndices` count only pages.
  const {currPageIndices: swiperIndices, currProgressIndices: pageIndices} = position
  // The index of an interstitial itself is converted to the current page.
  const toPageIndex = (index: number) => getPageIndexExcludingInterstitials(index, pageIndices, swiperInterstitialsPosition)
  const startIndex = toPageIndex(startPageIndex)

  const findPageNumber = () => {
    if (!manifest.isHtmlBundle) {
      const currentIndex = toPageIndex(swiperIndices?.[0] ?? startPageIndex)
      return Math.min(currentIndex + 1, pages.length)
    }
    // In HTML bundles, the route parameters contain the current page.
    const pageIndex = publicationPageId ? pages.findIndex(page => page.publicationPageId === publicationPageId) : startIndex
    return pageIndex + 1
  }
  const pageNumber = findPageNumber()
  return sections.find(section => section.pages.includes(pageNumber))?.name ?? pages[startIndex]?.pageCategory ?? ''
}
