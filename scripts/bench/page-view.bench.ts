import {launchInstalledBrowser} from '../../e2e/chromium'
import {startSandbox} from '../../sandbox/server'
import {buildWeb} from '../build-web'
import {type Measure, median} from './measure'
import {type Reading, readThrough} from './page-view/read-through'
import {pageView, referenceViewer, type Subject} from './page-view/subjects'

const TIMES = 3

const shareLate = (frames: number[]) => (100 * frames.filter(time => time > 20).length) / frames.length

async function read(subject: Subject, url: string): Promise<Reading & {browser: string}> {
  const browser = await launchInstalledBrowser()
  try {
    return {...(await readThrough(browser, url, subject, TIMES)), browser: `Chromium ${browser.version()}`}
  } finally {
    await browser.close()
  }
}

/** Compares the app's page viewer with the viewer of pdf.js. Both page through the same edition of 24 pages. */
export default async function measurePageView(): Promise<Measure[]> {
  const sandbox = await startSandbox({dist: await buildWeb()})
  const ours = await read(pageView, sandbox.url)
  const theirs = await read(referenceViewer, sandbox.url)
  await sandbox.close()

  const beside = (name: string, unit: string, figure: (reading: Reading) => number): Measure[] => [
    {name, unit, value: figure(ours), aim: Math.round(figure(theirs) * 100) / 100},
    {name: '  the same in the reference viewer', unit, value: figure(theirs)},
  ]
  return [
    ...beside('Time from the swipe until the next page is sharp', 'ms', ({sharpAfter}) => median(sharpAfter)),
    ...beside('Frames later than 20 ms while paging', '%', ({paging}) => shareLate(paging)),
    ...beside('Frames later than 20 ms while zooming', '%', ({zooming}) => shareLate(zooming)),
    {name: 'Latest frame while paging', unit: 'ms', value: Math.max(...ours.paging), aim: 50},
    {
      name: `Memory use, relative to the reference viewer, ${ours.browser}`,
      value: ours.memory[0]! / theirs.memory[0]!,
      unit: 'times',
      aim: 0.5,
    },
    {name: '  absolute value', value: ours.memory[0]!, unit: 'MB'},
    {
      name: 'Memory after reading the edition three times, relative to the first time',
      unit: 'times',
      value: ours.memory[2]! / ours.memory[0]!,
      aim: 1.1,
    },
  ]
}
