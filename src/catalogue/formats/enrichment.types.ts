/** A link icon on a printed page. */
export interface PageEnrichment {
  /** A picture packed into the application, "asset:/custom/…". */
  symbolPath: string
  /** The point it hangs on, as fractions of the page. */
  xCoordinatePage: number
  yCoordinatePage: number
  /** The part of the icon that sits on the point: 0 left or top, 0.5 the middle, 1 right or bottom. */
  xCoordinateAlignment: number
  yCoordinateAlignment: number
}
