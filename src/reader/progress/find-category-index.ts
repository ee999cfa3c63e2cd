import {getActiveSectionIndex, type ManifestSection} from '#/catalogue/formats/sections'

/**
 * Returns the index of the current section (also called category), or -1. If the two visible pages belong to different sections,
 * the section of the second page is returned.
 */
export const findCategoryIndex = (pageIndices: number[], pages: {pageNumber: number}[], sections: ManifestSection[]) =>
  getActiveSectionIndex(
    pageIndices.flatMap(index => pages[index]?.pageNumber ?? []),
    sections,
  )
