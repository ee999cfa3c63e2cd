import {expect, it} from 'vitest'

import type {PdfDrawing} from './pdf-pages.types'
import {createPdfPages} from './pdf-pages-queue'

const picture = {image: 'data:', pageRatio: 0.7}
const createDrawing = (uri: string): PdfDrawing => ({uri, area: {x: 0, y: 0, width: 1, height: 1}, width: 10, height: 10})
const neverAborted = new AbortController().signal
const waitShortly = () => new Promise(resolve => setTimeout(resolve, 5))

const setUp = () => {
  const log: string[] = []
  const pages = createPdfPages({
    open: async uri => {
      if (uri === 'missing') throw new Error('No file')
      log.push(`open ${uri}`)
    },
    draw: async ({uri}) => {
      log.push(`draw ${uri}`)
      await waitShortly()
      return picture
    },
    close: uri => void log.push(`close ${uri}`),
  })
  return {log, pages}
}

it('draws the visible page before its neighbors', async () => {
  const {log, pages} = setUp()
  const cancelledDrawing = new AbortController()
  const drawings = [
    pages.draw(createDrawing('first'), () => 0, neverAborted),
    pages.draw(createDrawing('neighbour'), () => 1, neverAborted),
    pages.draw(createDrawing('past'), () => 1, cancelledDrawing.signal),
    pages.draw(createDrawing('shown'), () => 0, neverAborted),
  ]
  cancelledDrawing.abort()
  expect(await Promise.all(drawings)).toEqual([picture, picture, undefined, picture])
  expect(log.filter(line => line.startsWith('draw'))).toEqual(['draw first', 'draw shown', 'draw neighbour'])
})

it('draws pages of other files if one file can’t be opened', async () => {
  const {log, pages} = setUp()
  await expect(pages.draw(createDrawing('missing'), () => 0, neverAborted)).rejects.toThrow('No file')
  await pages.draw(createDrawing('a'), () => 0, neverAborted)
  pages.close('a')
  await waitShortly()
  await pages.draw(createDrawing('a'), () => 0, neverAborted)
  expect(log).toEqual(['open a', 'draw a', 'close a', 'open a', 'draw a'])
})
