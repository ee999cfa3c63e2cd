/**
 * Fixes tiling patterns in pdf.js. On zoomed pages it cuts off tiles at 3000 pixels, so shading that covers a whole page is lost.
 * This reduces the scale of such tiles instead. Repeated tiles are not changed.
 */
const fitPatternTiles = ({template}) => {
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
  return {presets: ['babel-preset-expo'], plugins: [fitPatternTiles]}
}
