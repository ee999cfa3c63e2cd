import {getActiveSectionIndex, type ManifestSection} from '#/catalogue/formats/sections'

/** The section of the last shown page that has one, else -1. */
export const findCategoryIndex = (pageIndices: number[], pages: {pageNumber: number}[], sections: ManifestSection[]) =>
  getActiveSectionIndex(
    pageIndices.flatMap(index => pages[index]?.pageNumber ?? []),
    sections,
  )
