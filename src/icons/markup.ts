/** Width, height, and the viewBox if it isn't "0 0 width height". */
type Canvas = readonly [width: number | string, height: number | string, viewBox?: string]

export function svg([width, height, viewBox = `0 0 ${width} ${height}`]: Canvas, shapes: string, attributes = '') {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" fill-rule="evenodd"${attributes}>${shapes}</svg>`
}

export const filled = (color = '', path: string) => `<path fill="${color}" d="${path}"/>`

export const stroked = (color = '', width: number, path: string) =>
  `<path fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${path}"/>`

export const box = (color: string, x: number, y: number, width: number, height: number, radius = 0) =>
  `<rect fill="${color}" x="${x}" y="${y}" width="${width}" height="${height}"${radius ? ` rx="${radius}"` : ''}/>`

export const disc = (color = '', x: number, y: number, radius: number) =>
  `<circle fill="${color}" cx="${x}" cy="${y}" r="${radius}"/>`
