const toLight = (part: number) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4)

const getLuminance = (color: string) => {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map(at => toLight(parseInt(color.slice(at, at + 2), 16) / 255))
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** From 1 (equal) to 21 (black on white); text wants 4.5. Takes colours in six-digit form. */
export function getContrast(one: string, other: string) {
  const [dark = 0, light = 0] = [getLuminance(one), getLuminance(other)].sort((a, b) => a - b)
  return (light + 0.05) / (dark + 0.05)
}

/** The first of the backgrounds on which the text can be read, else the first of all. */
export const pickReadableBackground = (text: string, ...backgrounds: [string, ...string[]]) =>
  backgrounds.find(background => getContrast(text, background) >= 4.5) ?? backgrounds[0]
