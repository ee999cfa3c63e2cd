/*
 * Measures how smoothly a long archive scrolls in the app. The same page is scrolled three times:
 * while covers arrive, once more afterwards, and finally as a plain list. The order matters,
 * because the second pass relies on the covers that the first one has caused to load.
 */
import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {publishEditions, showPlainList, scrollThrough} from './long-archive'
import type {Measure} from './measure'

/**
 * Both lists get this length. The name of the first result repeats the number as text and has to
 * change with it.
 */
const EDITIONS = 1000

/** Compares a fast scroll through a long archive with the same covers in a plain HTML list. */
export default async function archive(): Promise<Measure[]> {
  await buildWeb()
  const app = await startApplication()
  const {context, page, open} = await app.reader()
  await publishEditions(context, EDITIONS)
  await open()
  await app.passFirstStart(page)
  await page.getByRole('tab', {name: 'More'}).click()
  await page.getByText('Newspaper').first().click()
  await page.getByTestId('Kiosk-HeaderButtonArchive').click()
  await page.getByTestId('Archive-PublicationCard0').waitFor()
  const whileCoversArrive = await scrollThrough(page)
  const withCovers = await scrollThrough(page)
  await showPlainList(page, EDITIONS)
  // Serves as the baseline: 12 % late frames in the archive and 9 % here give 3 points, within the
  // aim of 5.
  const plain = await scrollThrough(page)
  await app.stop()
  return [
    {name: 'Late frames: archive of 1,000 editions, minus a plain HTML list', value: withCovers - plain, unit: 'points', aim: 5},
    {name: '  plain HTML list', value: plain, unit: '%'},
    {name: 'Late frames: archive while covers are being downloaded', value: whileCoversArrive, unit: '%'},
  ]
}
