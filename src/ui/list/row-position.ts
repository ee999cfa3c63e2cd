/** The position of a row in its list. Set by the list. */
export type RowPosition = {
  /**
   * "rounded" rounds all corners of the row. "list" rounds the top corners of the first row and the bottom corners of the last
   * one.
   */
  type?: 'rounded' | 'list'
  isFirst?: boolean
  isLast?: boolean
  isDetail?: boolean
}

export enum ListItemColorType {
  default = 'default',
  inverted = 'inverted',
  delete = 'delete',
}

export const ROW_HEIGHT = 52

/** Border radii for the top and bottom corners of a row. */
export const getCornerRadii = (top: number, bottom: number) => ({
  borderTopLeftRadius: top,
  borderTopRightRadius: top,
  borderBottomLeftRadius: bottom,
  borderBottomRightRadius: bottom,
})
