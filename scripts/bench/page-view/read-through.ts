import {execFileSync} from 'node:child_process'
import {existsSync, readFileSync} from 'node:fs'

import type {Browser, CDPSession, Page} from 'playwright-core'

import {pinch, swipe} from './fingers'
import {installInstrument} from './instrument'
import {PAGE_COUNT, type Subject} from './subjects'

const view = {width: 390, height: 700}

export interface Reading {
  /** Milliseconds from lifting the finger until the next page is at rest and sharp. */
  sharpAfter: number[]
  /** Milliseconds between frames. */
  paging: number[]
  zooming: number[]
  /** The browser's memory in megabytes after each pass through the edition, minus its memory with an empty page. */
  memory: number[]
}

export async function framesDuring(page: Page, work: () => Promise<unknown>) {
  await page.evaluate(() => void (window.instrument.frames = []))
  await work()
  return page.evaluate(() => window.instrument.frames)
}

async function turnTo(page: Page, session: CDPSession, number: number, forward: boolean) {
  await page.evaluate(awaited => void Object.assign(window.instrument, {awaited, left: 0}), number)
  await swipe(session, forward)
  await page
    .waitForFunction(() => !window.instrument.awaited, undefined, {polling: 50})
    .catch(async cause => {
      const shown = await page.evaluate(() => window.findSharpPage())
      throw new Error(`Page ${number} was not displayed. Sharp page: ${shown || 'none'}`, {cause})
    })
}

async function readAll(page: Page, session: CDPSession) {
  for (let number = 2; number <= PAGE_COUNT; number++) await turnTo(page, session, number, true)
  for (let number = PAGE_COUNT - 1; number >= 1; number--) await turnTo(page, session, number, false)
}

async function zoomInAndOut(session: CDPSession) {
  for (const inwards of [false, true]) {
    await pinch(session, inwards)
    await new Promise(resolve => setTimeout(resolve, 600))
  }
}

/** Returns the memory of a process in megabytes, without file-backed pages such as the browser's executable code. */
const sizeOf = (id: number) => {
  const map = `/proc/${id}/smaps_rollup`
  if (!existsSync(map)) return Number(execFileSync('ps', ['-o', 'rss=', '-p', String(id)], {encoding: 'utf8'})) / 1024
  const sizes = readFileSync(map, 'utf8').matchAll(/^Pss_(?:Anon|Shmem):\s+(\d+)/gm)
  return [...sizes].reduce((sum, [, size]) => sum + Number(size), 0) / 1024
}

async function measureMemory(browser: Browser, session: CDPSession) {
  await session.send('HeapProfiler.collectGarbage')
  await new Promise(resolve => setTimeout(resolve, 1500))
  const {processInfo} = await (await browser.newBrowserCDPSession()).send('SystemInfo.getProcessInfo')
  return processInfo.reduce((sum, {id}) => sum + sizeOf(id), 0)
}

/** Pages through an edition to its end and back, `times` times, and then zooms. */
export async function readThrough(browser: Browser, url: string, subject: Subject, times: number): Promise<Reading> {
  const context = await browser.newContext({viewport: view, hasTouch: true, deviceScaleFactor: 2})
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  const empty = await measureMemory(browser, session)
  await subject.open(page, url)
  await page.evaluate('globalThis.__name = value => value')
  await page.evaluate(installInstrument)
  await page.waitForFunction(() => window.findSharpPage?.() === 1, undefined, {polling: 100})

  const paging: number[] = []
  const memory: number[] = []
  for (let time = 0; time < times; time++) {
    paging.push(...(await framesDuring(page, () => readAll(page, session))))
    memory.push((await measureMemory(browser, session)) - empty)
  }
  const sharpAfter = await page.evaluate(() => window.instrument.sharpAfter)
  const zooming = await framesDuring(page, async () => {
    for (let time = 0; time < 4; time++) await zoomInAndOut(session)
  })
  await context.close()
  return {sharpAfter, paging, zooming, memory}
}
