const toHex = (value: number) => value.toString(16).padStart(2, '0')

/** Rounds the opacity to a multiple of 0.01 and appends it to a hex colour. */
export const appendOpacityHexCodeToColor = (color: string, opacity: number) =>
  color + toHex(Math.round((Math.round(opacity * 100) * 255) / 100)).toUpperCase()

/** Converts a fraction to a hex alpha value, rounded down. */
export const fractionToHex = (fraction: number) => toHex(Math.floor(fraction * 255))
