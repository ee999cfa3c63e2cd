/** For controls that fill a row: draws the browser's focus ring inside the control, where the container can't cut it off. */
export const innerFocusRing = {outlineOffset: -3}
