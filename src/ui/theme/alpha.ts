const toHex = (value: number) => value.toString(16).padStart(2, '0')

/** Rounds the opacity to a multiple of 0.01 and appends it to a hex colour. */
export function appendOpacityHexCodeToColor(color: string, opacity: number) {
  const percentage = Math.round(opacity * 100)
  const alpha = Math.round((percentage * 255) / 100)
  return color + toHex(alpha).toUpperCase()
}

/** Converts a fraction to a hex alpha value, rounded down. */
export const fractionToHex = (fraction: number) => toHex(Math.floor(fraction * 255))
