import {loadWithApplicationCode} from './application-code'
import type {Measure} from './measure'

export default async function stateWrite(): Promise<Measure[]> {
  const {measureStateWrite} = await loadWithApplicationCode<typeof import('./state-write')>('state-write')
  return [
    {
      name: 'Time to persist the state, relative to writing the same text directly',
      value: await measureStateWrite(),
      unit: 'times',
      aim: 1.5,
    },
  ]
}
