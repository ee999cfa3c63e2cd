/** Settings shared by all pages of a reader. */
export type PageViewSettings = {
  placeholderPath: string
  showGrid: boolean
  showOutlines: boolean
  onRatio: (publicationPageId: number, ratio: number) => void
  onDrawingError: (publicationPageId: number, error: unknown) => void
}
