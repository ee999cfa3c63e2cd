import {loadWithApplicationCode} from './application-code'
import type {Measure} from './measure'
import {startLine} from './slow-line'
import {startPublisher} from './start-publisher'

const EDITIONS = 3000

/** A download of a minute: the longer it takes, the more often its state is written. */
const PACE = {rate: 100_000, latency: 40}

/** Each write of the state replaces all of it, the lists of the publisher's editions too. */
export default async function longLists(): Promise<Measure[]> {
  const publisher = await startPublisher()
  const line = await startLine(publisher.port)
  process.env.API_ENDPOINT = `${line.url}zkm-zkq/`
  const {prepareDownload} = await loadWithApplicationCode<typeof import('./written-text')>('written-text')
  const download = await prepareDownload(EDITIONS)
  line.slowDown(PACE)
  const {written, writes, received} = await download()
  publisher.stop()
  return [
    {
      name: 'Text written for one download, 3,000 editions listed, beside its size',
      value: written / received,
      unit: 'times',
      aim: 3,
    },
    {name: '  written', value: writes, unit: 'times'},
  ]
}
