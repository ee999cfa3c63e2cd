/** What all pages of a view share. */
export type PageViewSettings = {
  placeholderPath: string
  showGrid: boolean
  showOutlines: boolean
  onRatio: (publicationPageId: number, ratio: number) => void
  onDrawingError: (publicationPageId: number, error: unknown) => void
}
