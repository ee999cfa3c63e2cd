import {readFileSync} from 'node:fs'
import path from 'node:path'

/**
 * Width and height in CSS pixels. They set both the printed page size and the body, so the two
 * stay in step when a value is changed.
 */
export const sheetWidth = 1200
export const sheetHeight = 1600

const faces: [family: string, file: string, weight: number, style?: string][] = [
  ['Display', 'playfair-display/files/playfair-display-latin-700-normal', 700],
  ['Display', 'playfair-display/files/playfair-display-latin-900-normal', 900],
  ['Display', 'playfair-display/files/playfair-display-latin-500-italic', 500, 'italic'],
  ['Text', 'source-serif-4/files/source-serif-4-latin-400-normal', 400],
  ['Text', 'source-serif-4/files/source-serif-4-latin-400-italic', 400, 'italic'],
  ['Text', 'source-serif-4/files/source-serif-4-latin-700-normal', 700],
  ['Sans', 'libre-franklin/files/libre-franklin-latin-400-normal', 400],
  ['Sans', 'libre-franklin/files/libre-franklin-latin-700-normal', 700],
]

export const fonts = () =>
  faces
    .map(([family, file, weight, style = 'normal']) => {
      // The path is resolved from the working directory, so the process must be started where
      // node_modules lies; a missing file throws. Embedding the data as base64 means the document
      // needs no further requests for its fonts.
      const data = readFileSync(path.resolve('node_modules/@fontsource', `${file}.woff2`)).toString('base64')
      return `@font-face{font-family:${family};font-weight:${weight};font-style:${style};src:url(data:font/woff2;base64,${data})}`
    })
    .join('')

/**
 * A .sheet has 1100px of width inside its padding. Three gaps of 32px leave four columns of 251px,
 * so .span3 is 3 × 251 + 2 × 32 = 817px wide. The divider lines sit at −16px, in the middle of a
 * gap. Rows and stacked blocks may grow but not shrink, and the body hides what runs over the
 * page. Pictures are positioned absolutely inside flexible figures, so they take up spare height
 * instead of demanding it. Rows with tables are kept from growing, except when such a row comes
 * first on the sheet.
 */
const styles = `
@page { size: ${sheetWidth}px ${sheetHeight}px; margin: 0 }
* { box-sizing: border-box; margin: 0; padding: 0 }
html { -webkit-print-color-adjust: exact }
body { width: ${sheetWidth}px; height: ${sheetHeight}px; background: #fffdf8; color: #1b1a18; font: 17px/22.5px Text; overflow: hidden }
.sheet { width: 100%; height: 100%; padding: 34px 50px 0; border-bottom: 40px solid transparent; display: flex; flex-direction: column; gap: 20px }
.folio { display: flex; align-items: baseline; gap: 14px; border-bottom: 4px solid; padding-bottom: 7px; font: 14px Sans }
.folio b { font: 900 34px/30px Display; margin-right: auto }
.folio .number { font: 700 22px Sans; padding-left: 14px; border-left: 1px solid }
.row { display: grid; grid-template-columns: repeat(4, minmax(0, 1fr)); column-gap: 32px; flex: 1 0 auto }
.row + .row, .stack > * + * { border-top: 1px solid #1b1a18; padding-top: 16px }
.row > * { position: relative }
.row > * + *::before { content: ''; position: absolute; left: -16px; top: 0; bottom: 0; border-left: 1px solid #c9c3b6 }
.row + .row > * + *::before { top: 0 }
.span1 { grid-column: span 1 } .span2 { grid-column: span 2 } .span3 { grid-column: span 3 } .span4 { grid-column: span 4 }
.stack { display: flex; flex-direction: column; gap: 18px }
.stack > * { flex: 1 0 auto }
.story { display: flex; flex-direction: column }
.kicker { font: 700 13px/16px Sans; color: #a3271c; letter-spacing: .05em; text-transform: uppercase; margin-bottom: 7px }
h2 { font: 700 30px/33px Display; letter-spacing: -.01em; text-wrap: balance; margin-bottom: 9px }
.huge h2 { font: 900 66px/66px Display; letter-spacing: -.02em; margin-bottom: 13px }
.large h2 { font-size: 52px; line-height: 54px; margin-bottom: 12px }
.medium h2 { font-size: 36px; line-height: 39px }
.standfirst { font: 19px/25px Text; color: #4a463f; text-wrap: pretty; margin-bottom: 11px }
.huge .standfirst, .large .standfirst { font-size: 23px; line-height: 30px }
.author { font: 14px/18px Sans; margin-bottom: 10px; padding-top: 7px; border-top: 1px solid #c9c3b6 }
.author b { font-weight: 700; margin-right: 8px } .author { color: #4a463f }
figure { flex: 1 1 170px; min-height: 150px; display: flex; flex-direction: column; margin-bottom: 12px }
.huge figure, .large figure { flex-basis: 330px; min-height: 300px }
.medium:not(.beside) figure { min-height: 270px }
figure .picture { flex: 1; position: relative; overflow: hidden; background: #ddd }
figure svg { position: absolute; inset: 0; width: 100%; height: 100% }
figcaption { font: 13.5px/18px Sans; color: #4a463f; padding-top: 6px }
.text { column-gap: 32px; column-rule: 1px solid #e2dccf; orphans: 2; widows: 2; hyphens: auto }
.text p { text-indent: 15px }
.text p:first-child, .text p.run { text-indent: 0 }
.large .text p:first-child::first-letter, .huge .text p:first-child::first-letter { font: 900 78px/62px Display; float: left; padding: 4px 8px 0 0; color: #a3271c }
.list { flex: 1; display: flex; flex-direction: column; justify-content: space-between; gap: 9px }
.list p + p { border-top: 1px solid #ddd6c8; padding-top: 9px }
.wide.list { display: block; column-gap: 32px; column-rule: 1px solid #e2dccf }
.wide.list p { break-inside: avoid; margin-bottom: 12px }
.wide.list p + p { border: 0; padding: 0 }
.row + .row:has(.wide.list), .row:has(table), .stack > .story:has(> .wide.list), .stack > .box { flex-grow: 0 }
.sheet > .row:first-of-type:has(table) { flex-grow: 1 }
.beside { display: grid; grid-template-columns: 1fr 1fr; column-gap: 32px } .beside figure { margin: 0; height: 100% }
.spare { flex: 1 1 0; min-height: 0; margin-top: 16px; display: flex; flex-direction: column; text-align: center; padding-bottom: 15px }
.spare .view { flex: 1 1 0; min-height: 0; position: relative; margin-bottom: 13px } .spare svg { position: absolute; inset: 0; width: 100%; height: 100% }
.spare b { font: 700 23px/26px Display; padding: 0 14px; text-wrap: balance } .spare span { font: 700 11.5px/15px Sans; letter-spacing: .06em; text-transform: uppercase; padding: 7px 14px 0 }
.masthead { text-align: center; border-bottom: 4px double; padding-bottom: 10px }
.masthead h1 { font: 900 138px/124px Display; letter-spacing: -.035em; padding-bottom: 14px }
.masthead div { display: flex; justify-content: space-between; font: 14px Sans; border-top: 1px solid; padding-top: 8px }
.tinted { background: #f1ebdd; padding: 16px 18px 18px; margin: 0 }
table { width: 100%; border-collapse: collapse; font: 14.5px/18px Sans; font-variant-numeric: tabular-nums }
td, th { padding: 4.5px 4px; border-bottom: 1px solid #ddd6c8; text-align: right; font-weight: 400 }
th { font-weight: 700; border-bottom: 2px solid #1b1a18; font-size: 12.5px }
td:first-child, th:first-child { text-align: left; padding-left: 0 }
.up { color: #2f6b3b } .down { color: #a3271c }
.box h3 { font: 700 27px/30px Display; margin-bottom: 10px; border-top: 4px solid; padding-top: 9px }
.advert { position: relative; overflow: hidden; font-family: Sans; break-inside: avoid }
.advert.banner { height: 190px; flex: none; display: flex; border: 1px solid #1b1a18 }
.advert svg { display: block }
.advert .words { display: flex; flex-direction: column; justify-content: center; gap: 8px; padding: 14px 34px; flex: 1 }
.advert .claim { font: 700 38px/41px Display; text-wrap: balance } .advert .small { font: 16px/22px Sans }
.advert .brand { font: 700 17px Sans; letter-spacing: .08em; text-transform: uppercase }
.advert.full { position: absolute; inset: 0 }
.advert.full > svg { position: absolute; inset: 0; width: 100%; height: 100% }
.advert.full .words { position: absolute; left: 0; right: 0; padding: 90px 100px; text-align: center; gap: 22px }
.advert.full .claim { font: 900 112px/108px Display; letter-spacing: -.02em }
.advert.full .small { font: 25px/36px Sans } .advert.full .brand { font-size: 30px }
`

/**
 * Filled by the first call of sheet and kept as long as the process runs, so a font file changed
 * later has no effect until a restart.
 */
let shared: string | undefined

/** The complete HTML document of a newspaper page, with its fonts, ready for screenshots and printing. */
export function sheet(body: string, more = '') {
  // Building this here rather than at import means that modules which need only the page size or
  // fonts don't read the files for it.
  shared ??= `<style>${fonts()}${styles}</style>`
  // The layout styles come after the shared ones, so they win where selectors weigh the same. The
  // body is inserted as it is and must already be HTML.
  return `<!doctype html><html lang="en-GB"><meta charset="utf-8">${shared}<style>${more}</style><body>${body}</body></html>`
}
