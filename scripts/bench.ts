import {readdirSync} from 'node:fs'
import path from 'node:path'

import type {Measure} from './bench/measure'
import {run} from './run'

// Runs all benchmarks (`bench/*.bench.ts`), or those whose file name contains the given word.
const folder = path.join(import.meta.dirname, 'bench')
const all = readdirSync(folder).filter(file => file.endsWith('.bench.ts'))
const choice = process.argv[2] ?? ''
const chosen = all.includes(choice) ? [choice] : all.filter(file => file.includes(choice))

async function measure(file: string) {
  const {default: measures} = (await import(path.join(folder, file))) as {default: () => Promise<Measure[]>}
  for (const {name, value, unit, aim} of await measures()) {
    const missed = aim !== undefined && value > aim
    const goal = aim === undefined ? '' : `(aim: at most ${aim})`
    console.log(
      `${missed ? '✗' : ' '} ${name.padEnd(76)} ${String(Math.round(value * 100) / 100).padStart(9)} ${unit.padEnd(8)} ${goal}`,
    )
  }
}

/** Runs each benchmark in its own process, so that a failed one can't affect the others. */
async function measureEach(files: string[]) {
  const failed: string[] = []
  for (const file of files) await run(`npx tsx scripts/bench.ts ${file}`).catch(() => failed.push(file))
  if (failed.length) console.error(`\nFailed: ${failed.join(', ')}`)
  return failed.length
}

async function bench() {
  if (chosen.length !== 1) process.exit((await measureEach(chosen)) ? 1 : 0)
  await measure(chosen[0]!)
  process.exit(0)
}

void bench()
