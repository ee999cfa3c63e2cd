export const getPageIndexFromPageNumber = (pageNumber: number) => pageNumber - 1
export const getPageNumberFromPageIndex = (pageIndex: number) => pageIndex + 1

/** The numbers of the pages in view, none beyond the last page. */
export const getClampedPageNumbers = (pageIndices: number[], totalPages: number) =>
  pageIndices.map(index => Math.min(getPageNumberFromPageIndex(index), totalPages))
