import {expect, it} from 'vitest'

import type {PdfDrawing} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'

const picture = {image: 'data:', pageRatio: 0.7}
const drawing = (uri: string): PdfDrawing => ({uri, area: {x: 0, y: 0, width: 1, height: 1}, width: 10, height: 10})
const always = new AbortController().signal
const soon = () => new Promise(resolve => setTimeout(resolve, 5))

const setUp = () => {
  const log: string[] = []
  const pages = createPdfPages({
    open: async uri => {
      if (uri === 'missing') throw new Error('No file')
      log.push(`open ${uri}`)
    },
    draw: async ({uri}) => {
      log.push(`draw ${uri}`)
      await soon()
      return picture
    },
    close: uri => void log.push(`close ${uri}`),
  })
  return {log, pages}
}

it('draws the visible page before its neighbors', async () => {
  const {log, pages} = setUp()
  const calledOff = new AbortController()
  const all = [
    pages.draw(drawing('first'), () => 0, always),
    pages.draw(drawing('neighbour'), () => 1, always),
    pages.draw(drawing('past'), () => 1, calledOff.signal),
    pages.draw(drawing('shown'), () => 0, always),
  ]
  calledOff.abort()
  expect(await Promise.all(all)).toEqual([picture, picture, undefined, picture])
  expect(log.filter(line => line.startsWith('draw'))).toEqual(['draw first', 'draw shown', 'draw neighbour'])
})

it('draws pages of other files if one file can’t be opened', async () => {
  const {log, pages} = setUp()
  await expect(pages.draw(drawing('missing'), () => 0, always)).rejects.toThrow('No file')
  await pages.draw(drawing('a'), () => 0, always)
  pages.close('a')
  await soon()
  await pages.draw(drawing('a'), () => 0, always)
  expect(log).toEqual(['open a', 'draw a', 'close a', 'open a', 'draw a'])
})
