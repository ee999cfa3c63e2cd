import {getActiveSectionIndex, type ManifestSection} from '#/catalogue/formats/sections'

/** Returns the section of the last visible page that belongs to one, or -1. */
export const findCategoryIndex = (pageIndices: number[], pages: {pageNumber: number}[], sections: ManifestSection[]) =>
  getActiveSectionIndex(
    pageIndices.flatMap(index => pages[index]?.pageNumber ?? []),
    sections,
  )
