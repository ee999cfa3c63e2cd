import {readdirSync} from 'node:fs'
import path from 'node:path'

import type {Measure} from './bench/measure'

// Each file of `bench/` whose name ends in `.bench.ts` gives measures; a word on the command line picks files by name.
const folder = path.join(import.meta.dirname, 'bench')
const chosen = readdirSync(folder).filter(file => file.endsWith('.bench.ts') && file.includes(process.argv[2] ?? ''))

async function run() {
  for (const file of chosen) {
    const {default: measures} = (await import(path.join(folder, file))) as {default: () => Promise<Measure[]>}
    for (const {name, value, unit, aim} of await measures()) {
      const missed = aim !== undefined && value > aim
      const goal = aim === undefined ? '' : `(aim: at most ${aim})`
      console.log(
        `${missed ? '✗' : ' '} ${name.padEnd(76)} ${String(Math.round(value * 100) / 100).padStart(9)} ${unit.padEnd(8)} ${goal}`,
      )
    }
  }
  process.exit(0)
}

void run()
