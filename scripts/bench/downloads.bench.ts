import {mkdtempSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'

import type * as EditionDownload from './edition-download'
import {loadLogic} from './load-logic'
import {type Measure, median} from './measure'
import {startPublisher} from './start-publisher'

/** An edition of 24 pages, fetched from the sandbox of this run. */
export default async function downloads(): Promise<Measure[]> {
  const publisher = await startPublisher()
  process.env.FILES_ROOT = mkdtempSync(path.join(tmpdir(), 'bench-'))
  const {compareDownloads} = await loadLogic<typeof EditionDownload>('edition-download')
  const results = await compareDownloads(Number(process.env.RUNS) || 7)
  publisher.stop()
  if (process.env.VERBOSE) console.log(results)
  return [
    {
      name: 'Edition download beside a plain loop over its files',
      value: median(results.map(one => one.whole)),
      unit: 'times',
      aim: 1.25,
    },
    {
      name: 'Request to readable beside a plain fetch of its files',
      value: median(results.map(one => one.readable)),
      unit: 'times',
      aim: 1.5,
    },
    {name: 'State writes for one edition', value: median(results.map(one => one.writes)), unit: 'writes'},
  ]
}
