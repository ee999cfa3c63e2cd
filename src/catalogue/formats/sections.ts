import type {ManifestPage} from '#/catalogue/manifest/manifest.types'

export interface ManifestSection {
  name: string
  /** Page numbers. */
  pages: number[]
}

/** Pages of one category form a section, in the order in which the categories appear; names that are numbers come first. */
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

/** Of several pages in view the last one that lies in a section decides; -1 when none does. */
export function getActiveSectionIndex(pageNumbers: number[], sections: ManifestSection[]): number {
  const deciding = pageNumbers.findLast(number => sections.some(({pages}) => pages.includes(number)))
  return deciding === undefined ? -1 : sections.findIndex(({pages}) => pages.includes(deciding))
}
