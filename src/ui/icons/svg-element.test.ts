import {expect, it} from 'vitest'

import {svgElement} from './svg-element'

it('splits a drawing into its root and its shapes, whatever stands around it', () => {
  const markup =
    '<?xml version="1.0"?>\n  <svg width="4" height="16" viewBox="0 0 4 16" fill-rule="evenodd">\n<g><path d="M0 0Z"/></g></svg>\n'
  expect(svgElement(markup)).toEqual({
    attributes: {width: '4', height: '16', viewBox: '0 0 4 16', fillRule: 'evenodd', 'data-ink': 'one'},
    shapes: '\n<g><path d="M0 0Z"/></g>',
  })
  expect(svgElement(markup)).toBe(svgElement(`${markup}`))
})

it.each([
  ['one ink on paper', 'white', '#222222', 'one'],
  ['a picture', '#C00000', '#222222', undefined],
])('%s takes the colour of the text, or keeps its own', (_what, fill, stroke, ink) => {
  const {attributes} = svgElement(`<svg><path fill="${fill}" stroke="${stroke}"/><path fill="none" stroke="${stroke}"/></svg>`)
  expect(attributes['data-ink']).toBe(ink)
})
