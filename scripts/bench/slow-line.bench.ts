import type {Page} from 'playwright-core'

import {waitUntilCached, waitUntilPersisted, startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {type Measure, median} from './measure'
import {startThrottledProxy} from './slow-line'

const ROUNDS = 3

/** A bad mobile connection: 400 kbit/s. */
const PACE = {rate: 50_000, latency: 200}

const NO_COVERS = [{path: '/covers/', status: 404, times: 0}]

async function openKiosk(page: Page) {
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByText('Newspaper', {exact: true}).locator('visible=true').click()
  await page.getByRole('button', {name: /^Today's Edition/}).waitFor()
}

/**
 * Returns the seconds from tapping an edition to its first page. The device has no covers yet. If `loadCovers` is true, it
 * loads them at the same time.
 */
async function timeFirstPage(loadCovers: boolean) {
  const application = await startApplication()
  const line = await startThrottledProxy(Number(new URL(application.url).port))
  const {page} = await application.reader()
  await application.faults(NO_COVERS)
  await page.goto(line.url)
  await application.passFirstStart(page)
  await openKiosk(page)
  await waitUntilCached(page)
  await waitUntilPersisted(page)
  if (loadCovers) await application.faults([])
  line.slowDown(PACE)
  // Opening the kiosk again makes the app request the missing covers.
  await openKiosk(page)
  const start = Date.now()
  await page.getByRole('button', {name: /^Today's Edition/}).click()
  await page.locator('[role=group] :is(img, canvas)').first().waitFor({timeout: 200_000})
  const time = Date.now() - start
  await application.stop()
  return time / 1000
}

/** Measures how much the first page of an edition is delayed by covers that load at the same time, on a slow connection. */
export default async function slowLine(): Promise<Measure[]> {
  process.env.DIST = await buildWeb()
  const [withCovers, without]: [number[], number[]] = [[], []]
  for (let round = 0; round < ROUNDS; round++) {
    // Both measurements run in parallel, each with its own connection, so that other load on the machine affects both.
    const [one, other] = await Promise.all([timeFirstPage(true), timeFirstPage(false)])
    withCovers.push(one)
    without.push(other)
  }
  if (process.env.VERBOSE) console.log({withCovers, without})
  return [
    {
      name: 'Slow connection: time to the first page with covers, relative to without',
      value: median(withCovers) / median(without),
      unit: 'times',
      aim: 1.5,
    },
    {name: '  without covers', value: median(without), unit: 's'},
  ]
}
