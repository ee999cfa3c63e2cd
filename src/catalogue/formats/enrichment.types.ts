/** A link icon on a printed page. */
export interface PageEnrichment {
  /** An image that is bundled with the app, `asset:/custom/…`. */
  symbolPath: string
  /** The anchor point on the page, as fractions of its width and height. */
  xCoordinatePage: number
  yCoordinatePage: number
  /** The point of the icon that is placed on the anchor: 0 is left or top, 0.5 the middle, 1 right or bottom. */
  xCoordinateAlignment: number
  yCoordinateAlignment: number
}
