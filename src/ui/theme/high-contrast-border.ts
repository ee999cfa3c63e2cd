/** A border for filled shapes. It is visible only in forced-colors mode, in which browsers remove the background colour. */
export const highContrastBorder = {borderWidth: 1, borderColor: 'transparent'}
