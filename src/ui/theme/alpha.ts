const toHex = (part: number) => part.toString(16).padStart(2, '0')

/** The colour with an alpha code; the opacity is a multiple of 0.01. */
export const appendOpacityHexCodeToColor = (color: string, opacity: number) =>
  color + toHex(Math.round((Math.round(opacity * 100) * 255) / 100)).toUpperCase()

/** An alpha code to append to a colour; rounds down. */
export const fractionToHex = (fraction: number) => toHex(Math.floor(fraction * 255))
