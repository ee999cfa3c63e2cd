import {mkdtempSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'

import type * as EditionDownload from './edition-download'
import {loadWithApplicationCode} from './application-code'
import {type Measure, median} from './measure'
import {startPublisher} from './start-publisher'

/** Milliseconds that every answer takes on its way; without them the order of the calls would cost nothing. */
const LINE_DELAY = 40

/** An edition of 24 pages, fetched from the sandbox of this run. */
export default async function downloads(): Promise<Measure[]> {
  const publisher = await startPublisher()
  process.env.FILES_ROOT = mkdtempSync(path.join(tmpdir(), 'bench-'))
  const {prepareComparison} = await loadWithApplicationCode<typeof EditionDownload>('edition-download')
  const compare = await prepareComparison()
  const direct = await compare(7)
  await publisher.delayAnswers(LINE_DELAY)
  const overLine = await compare(5)
  publisher.stop()
  if (process.env.VERBOSE) console.log(direct, overLine)
  const middle = (results: typeof direct, figure: 'whole' | 'readable' | 'writes') => median(results.map(one => one[figure]))
  return [
    {name: 'Edition download beside a plain loop over its files', value: middle(direct, 'whole'), unit: 'times', aim: 1.25},
    {name: 'The same over a line of 40 ms', value: middle(overLine, 'whole'), unit: 'times', aim: 1.25},
    {
      name: 'Request to readable beside a plain fetch, over a line of 40 ms',
      value: middle(overLine, 'readable'),
      unit: 'times',
      aim: 1.5,
    },
    {name: 'State writes for one edition', value: middle(direct, 'writes'), unit: 'writes'},
  ]
}
