import {readFileSync} from 'node:fs'

import {describe, expect, it} from 'vitest'

import {defaultIcons} from '#/icons/default-icons'
import {icons} from '#/icons/icon-set'
import {clientIcons} from '#title/icons'

const drawing = (name: string) => icons[name]!
const size = (markup: string) =>
  markup
    .match(/ width="([^"]+)" height="([^"]+)"/)
    ?.slice(1, 3)
    .join(' ')

it('the icon set contains every icon that the app uses', () => {
  const code = readFileSync('src/ui/icons/icons.tsx', 'utf8')
  const names = [...code.matchAll(/themedIcon\((\[[^\]]+\]|'\w+')/g)].map(([, list]) => list!.match(/\w+/g)!)
  expect(names.length).toBeGreaterThan(50)
  // These icons are optional: if the icon set doesn't contain them, the app uses a text or another icon.
  const optionalIcons = ['fontSliderSmallLetter', 'fontSliderLargeLetter', 'fontSliderClose']
  expect(names.filter(([first]) => !optionalIcons.includes(first)).filter(list => !list.some(name => icons[name]))).toEqual([])
})

it("replaces 22 default icons with the newspaper's own icons", () => {
  expect(Object.keys(clientIcons).filter(name => name in defaultIcons)).toHaveLength(22)
})

it('never uses the same SVG element id in two icons', () => {
  const ids = [...new Set([...Object.values(icons), ...Object.values(defaultIcons)])].flatMap(icon =>
    [...icon({color: '#123456'}).matchAll(/ id="([^"]+)"/g)].map(([, id]) => id),
  )
  expect(ids.length).toBeGreaterThan(0)
  expect(new Set(ids).size).toBe(ids.length)
})

it('creates valid SVG markup for icons without a colour parameter', () => {
  for (const [name, icon] of Object.entries({...defaultIcons, ...icons})) expect(icon({}), name).not.toContain('undefined')
})

describe('icon sizes', () => {
  it.each([
    ['search', undefined, '24 24'],
    ['search', 48, '48 48'],
    ['clearSearch', undefined, '20 20'],
    ['sectionCloseSmall', undefined, '20 20'],
    ['bookmarkInactive', 20, '20 20'],
    ['play', 30, '30 30'],
    ['skip', 48, '15 14'],
    ['clientLogo', 48, '100% 100%'],
  ])('draws the icon %s with the size parameter %s on a canvas of %s', (name, edge, canvas) => {
    expect(size(drawing(name)({color: '#123456', size: edge}))).toBe(canvas)
  })
})

it.each(['toDownload', 'sectionClose', 'urlNavigation', 'google', 'readingModeDualPage', 'readerFormatPhonePrint'])(
  'ignores the colour parameter for the icon %s',
  name => expect(drawing(name)({color: '#123456'})).toBe(drawing(name)({})),
)

it('draws the check mark of a selected item in the accent colour', () => {
  const colors = {color: '#123456', accentColor: '#abcdef'}
  expect(defaultIcons.selected!(colors)).toContain('fill="#abcdef"')
  expect(defaultIcons.selected!({...colors, accentColor: ''}).match(/<path/g)).toHaveLength(1)
  expect(drawing('selected')(colors)).toContain('stroke="white"')
})

it("aligns the newspaper's logo to the left or in the centre", () => {
  expect(drawing('clientLogo')({leftAligned: true})).toContain('"xMinYMid meet"')
  expect(drawing('clientLogo')({})).toContain('"xMidYMid meet"')
})
