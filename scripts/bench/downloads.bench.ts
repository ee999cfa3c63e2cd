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
    {
      name: 'Time to download an edition, relative to fetching its files directly',
      value: middle('whole'),
      unit: 'times',
      aim: 1.25,
    },
    {
      name: 'Time to the first readable page, relative to fetching its files directly',
      value: middle('readable'),
      unit: 'times',
      aim: 1.5,
    },
    {name: 'Number of times the state is persisted during the download', value: middle('writes'), unit: 'writes'},
  ]
}
