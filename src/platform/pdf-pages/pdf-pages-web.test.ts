import {afterEach, beforeEach, expect, it, vi} from 'vitest'

import {pdfPages} from './pdf-pages.web'
import type {FromPdfWorker, ToPdfWorker} from './pdf-worker-messages'

vi.mock('#/platform/files', () => ({files: {readBytes: async () => new Uint8Array(1)}}))

const picture = {image: 'picture', pageRatio: 0.7}
const log: string[] = []

let workers = 0

/**
 * Mock of the PDF worker. Draws all files except "endless". After a request to draw that file, the worker never responds again.
 */
class MockWorker {
  name = `worker ${++workers}`
  files = new Set<string>()
  isStuck = false
  reply = (_event: {data: FromPdfWorker}) => {}

  addEventListener(type: string, listener: typeof this.reply) {
    if (type === 'message') this.reply = listener
  }
  postMessage(message: ToPdfWorker) {
    if (!this.isStuck) queueMicrotask(() => this.hear(message))
  }
  hear(message: ToPdfWorker) {
    if (message.kind === 'open') this.files.add(message.uri)
    if (message.kind !== 'draw') return
    const {uri} = message.drawing
    log.push(`${this.name} draws ${uri}`)
    this.isStuck = uri === 'endless'
    if (!this.isStuck && this.files.has(uri)) this.reply({data: {id: message.id, picture}})
  }
  terminate() {
    log.push(`${this.name} ends`)
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('window', {location: {href: 'https://news.test/'}})
  vi.stubGlobal('Worker', MockWorker)
})
afterEach(() => vi.useRealTimers())

const requestDrawing = (uri: string, getOrder = () => 0) => {
  const abortController = new AbortController()
  const drawing = {uri, area: {x: 0, y: 0, width: 1, height: 1}, width: 10, height: 10}
  return {drawn: pdfPages.draw(drawing, getOrder, abortController.signal), leave: () => abortController.abort()}
}

it('draws other pages even if one file blocks the worker forever', async () => {
  await requestDrawing('first').drawn
  const endlessDrawing = requestDrawing('endless')
  await vi.advanceTimersByTimeAsync(1000)
  endlessDrawing.leave()
  const nextDrawing = requestDrawing('first')
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await Promise.race([nextDrawing.drawn, 'nothing'])).toBe(picture)

  // The user turns the page while "endless" is being drawn, so another page is now visible. The drawing of "endless" is
  // interrupted, and starts again after the visible page has been drawn.
  let distance = 0
  const repeatedDrawing = requestDrawing('endless', () => distance)
  await vi.advanceTimersByTimeAsync(1000)
  distance = 1
  const neighborDrawing = requestDrawing('second')
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await Promise.race([neighborDrawing.drawn, 'nothing'])).toBe(picture)
  repeatedDrawing.leave()
  expect(log).toEqual([
    'worker 1 draws first',
    'worker 1 draws endless',
    'worker 1 ends',
    'worker 2 draws first',
    'worker 2 draws endless',
    'worker 2 ends',
    'worker 3 draws second',
    'worker 3 draws endless',
  ])
})
