interface SvgElement {
  /** Attributes of the root element, named like React props. */
  attributes: Readonly<Record<string, string>>
  shapes: string
}

/** Background colours that some icons use. */
export const ICON_BACKGROUNDS = ['white', '#fff', '#EEEEEE']

/** Whether the icon has only one colour besides the background. Such icons take the text colour in forced-colors mode. */
function isSingleColour(shapes: string) {
  const colours = [...shapes.matchAll(/\b(?:fill|stroke)="([^"]+)"/g)].map(([, colour = '']) => colour)
  const foregroundColours = new Set(colours.filter(colour => colour !== 'none' && !ICON_BACKGROUNDS.includes(colour)))
  return foregroundColours.size === 1 || !colours.length
}

const elements = new Map<string, SvgElement>()

const toCamelCase = (name: string) => name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())

function parseSvg(markup: string): SvgElement {
  const [, rootAttributes = '', shapes = ''] = /<svg\b([^>]*)>(.*)<\/svg>/s.exec(markup) ?? []
  const matches = [...rootAttributes.matchAll(/([\w-]+)="([^"]*)"/g)]
  const attributes = matches.map(([, name = '', value = '']) => [toCamelCase(name), value])
  if (isSingleColour(shapes)) attributes.push(['data-ink', 'one'])
  return {attributes: Object.fromEntries(attributes) as Record<string, string>, shapes}
}

/** Splits SVG markup into its root and its shapes. Results are cached. */
export function getSvgElement(markup: string): SvgElement {
  const cachedElement = elements.get(markup)
  if (cachedElement) return cachedElement
  const element = parseSvg(markup)
  elements.set(markup, element)
  return element
}
