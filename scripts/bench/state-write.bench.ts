import {loadWithApplicationCode} from './application-code'
import type {Measure} from './measure'

export default async function stateWrite(): Promise<Measure[]> {
  const {measureStateWrite} = await loadWithApplicationCode<typeof import('./state-write')>('state-write')
  return [
    {
      name: 'Writing the state after a change, beside a plain write of the text',
      value: await measureStateWrite(),
      unit: 'times',
      aim: 1.5,
    },
  ]
}
