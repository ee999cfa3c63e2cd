import {getActiveSectionIndex, type ManifestSection} from '#/catalogue/formats/sections'

/** The section of the last visible page that has one, or -1. */
export const findCategoryIndex = (pageIndices: number[], pages: {pageNumber: number}[], sections: ManifestSection[]) =>
  getActiveSectionIndex(
    pageIndices.flatMap(index => pages[index]?.pageNumber ?? []),
    sections,
  )
