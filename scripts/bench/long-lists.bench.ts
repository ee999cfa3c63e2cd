import {loadWithApplicationCode} from './application-code'
import type {Measure} from './measure'
import {startThrottledProxy} from './slow-line'
import {startPublisher} from './start-publisher'

const EDITIONS = 3000

/** With this connection, the download takes about a minute, so the state is saved many times. */
const PACE = {rate: 100_000, latency: 40}

/**
 * Measures how much text is written to storage during a download. Each time the state is saved, all of it is written, including
 * the publication lists.
 */
export default async function longLists(): Promise<Measure[]> {
  const publisher = await startPublisher()
  const line = await startThrottledProxy(publisher.port)
  process.env.API_ENDPOINT = `${line.url}zkm-zkq/`
  const {prepareDownload} = await loadWithApplicationCode<typeof import('./written-text')>('written-text')
  const download = await prepareDownload(EDITIONS)
  line.slowDown(PACE)
  const {written, writes, received} = await download()
  publisher.stop()
  return [
    {
      name: 'Text written during a download, relative to its size (3,000 editions listed)',
      value: written / received,
      unit: 'times',
      aim: 3,
    },
    {name: '  number of writes', value: writes, unit: 'times'},
  ]
}
