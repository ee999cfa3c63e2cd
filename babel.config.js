/**
 * Where a page is zoomed, pdf.js cuts tiles off at 3000 pixels, and loses the shades that lie over whole pages. Here it draws
 * them smaller. Tiles that repeat themselves stay as they are.
 */
const drawTilesWhole = ({template}) => {
  const fit = template.expression('Math.min(SCALE, 2999 / LENGTH)')
  return {
    visitor: {
      CallExpression({node: {callee, arguments: given}}) {
        const [length, , scale] = given
        if (callee.property?.name !== 'getSizeAndScale' || !length.name.startsWith('bbox')) return
        given[2] = fit({SCALE: scale, LENGTH: length})
      },
    },
  }
}

module.exports = api => {
  api.cache(true)
  return {presets: ['babel-preset-expo'], plugins: [drawTilesWhole]}
}
