import {expect, it} from 'vitest'

import {getSvgElement} from './svg-element'

it('splits SVG markup into the attributes of its root element and its shapes', () => {
  const markup =
    '<?xml version="1.0"?>\n  <svg width="4" height="16" viewBox="0 0 4 16" fill-rule="evenodd">\n<g><path d="M0 0Z"/></g></svg>\n'
  expect(getSvgElement(markup)).toEqual({
    attributes: {width: '4', height: '16', viewBox: '0 0 4 16', fillRule: 'evenodd', 'data-ink': 'one'},
    shapes: '\n<g><path d="M0 0Z"/></g>',
  })
  expect(getSvgElement(markup)).toBe(getSvgElement(`${markup}`))
})

it.each([
  ['marks an icon with one colour on a light background', 'white', '#222222', 'one'],
  ['does not mark an icon with several colours', '#C00000', '#222222', undefined],
])('the SVG parser %s', (_what, fill, stroke, ink) => {
  const {attributes} = getSvgElement(`<svg><path fill="${fill}" stroke="${stroke}"/><path fill="none" stroke="${stroke}"/></svg>`)
  expect(attributes['data-ink']).toBe(ink)
})
