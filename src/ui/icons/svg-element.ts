interface SvgElement {
  /** Attributes of the root, named as React names them. */
  attributes: Readonly<Record<string, string>>
  shapes: string
}

const elements = new Map<string, SvgElement>()

const camelCase = (name: string) => name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())

function read(markup: string): SvgElement {
  const [, root = '', shapes = ''] = /<svg\b([^>]*)>(.*)<\/svg>/s.exec(markup) ?? []
  const attributes = [...root.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name = '', value = '']) => [camelCase(name), value])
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
