/** Border of a page thumbnail card in the reader. */
export const EBorder = {SELECTED: 0, GALLERYDARK: 1, GALLERYLIGHT: 2, NONE: 3} as const
export type EBorder = (typeof EBorder)[keyof typeof EBorder]
