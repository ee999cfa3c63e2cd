interface SvgElement {
  /** Attributes of the root, named as React names them. */
  attributes: Readonly<Record<string, string>>
  shapes: string
}

/** What some icons draw on. */
export const PAPERS = ['white', '#fff', '#EEEEEE']

/** Such a drawing is still one in the colour of the text around it. */
function hasOneInk(shapes: string) {
  const colours = [...shapes.matchAll(/\b(?:fill|stroke)="([^"]+)"/g)].map(([, colour = '']) => colour)
  const inks = new Set(colours.filter(colour => colour !== 'none' && !PAPERS.includes(colour)))
  return inks.size === 1 || !colours.length
}

const elements = new Map<string, SvgElement>()

const camelCase = (name: string) => name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())

function read(markup: string): SvgElement {
  const [, root = '', shapes = ''] = /<svg\b([^>]*)>(.*)<\/svg>/s.exec(markup) ?? []
  const attributes = [...root.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name = '', value = '']) => [camelCase(name), value])
  if (hasOneInk(shapes)) attributes.push(['data-ink', 'one'])
  return {attributes: Object.fromEntries(attributes) as Record<string, string>, shapes}
}

/** Splits a drawing into its root and its shapes, once for each markup. */
export function svgElement(markup: string): SvgElement {
  const known = elements.get(markup)
  if (known) return known
  const element = read(markup)
  elements.set(markup, element)
  return element
}
