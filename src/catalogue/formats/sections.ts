import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

export interface ManifestSection {
  name: string
  /** Page numbers. */
  pages: number[]
}

/**
 * Groups pages by category, in the order in which the categories first appear. Numeric category names come first, because
 * JavaScript sorts such object keys.
 */
export function getSections(pages: Pick<ManifestPage, 'pageCategory' | 'pageNumber'>[]): ManifestSection[] {
  const sections: Record<string, ManifestSection> = Object.create(null)
  for (const {pageCategory, pageNumber} of pages) {
    const name = pageCategory?.trim()
    if (!name) continue
    const section = (sections[name.toLowerCase()] ??= {name, pages: []})
    if (!section.pages.includes(pageNumber)) section.pages.push(pageNumber)
  }
  return Object.values(sections)
}

/**
 * Returns the index of the section that contains the last visible page. Pages without a section are skipped. Returns -1 if no
 * visible page has a section.
 */
export function getActiveSectionIndex(pageNumbers: number[], sections: ManifestSection[]): number {
  const lastPageWithSection = pageNumbers.findLast(number => sections.some(({pages}) => pages.includes(number)))
  return lastPageWithSection === undefined ? -1 : sections.findIndex(({pages}) => pages.includes(lastPageWithSection))
}
