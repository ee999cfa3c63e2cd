/** For controls that fill a row or a strip: what lies around them would cut the browser's focus ring off. */
export const innerFocusRing = {outlineOffset: -3}
