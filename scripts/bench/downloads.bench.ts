import type * as EditionDownload from './edition-download'
import {loadWithApplicationCode} from './application-code'
import {type Measure, median} from './measure'
import {startPublisher} from './start-publisher'

/** Latency of each response in milliseconds. Without it, the order of the requests would make no difference. */
const LINE_DELAY = 40

/** Compares downloading an edition of 24 pages with fetching the same files directly, over a connection with latency. */
export default async function downloads(): Promise<Measure[]> {
  const publisher = await startPublisher()
  const {prepareComparison} = await loadWithApplicationCode<typeof EditionDownload>('edition-download')
  const compare = await prepareComparison()
  await publisher.delayAnswers(LINE_DELAY)
  const results = await compare(5)
  publisher.stop()
  if (process.env.VERBOSE) console.log(results)
  const middle = (figure: 'whole' | 'readable' | 'writes') => median(results.map(one => one[figure]))
  return [
    {name: 'Edition download beside a plain loop over its files', value: middle('whole'), unit: 'times', aim: 1.25},
    {name: 'Request to readable beside a plain fetch', value: middle('readable'), unit: 'times', aim: 1.5},
    {name: 'State writes for one edition', value: middle('writes'), unit: 'writes'},
  ]
}
