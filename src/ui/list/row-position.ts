/** Where a row stands; the lists tell their rows. */
export type RowPosition = {
  /** "rounded" rounds all corners, "list" only the outer ones of the list. */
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

/** The corners of a row with these radii at its top and bottom. */
export const roundEnds = (top: number, bottom: number) => ({
  borderTopLeftRadius: top,
  borderTopRightRadius: top,
  borderBottomLeftRadius: bottom,
  borderBottomRightRadius: bottom,
})
