import {buildWeb} from './build-web'
import {run} from './run'

interface Step {
  name: string
  work: () => Promise<unknown>
}

let passed = 0
let failed = 0

/** Counts what a test runner says in its closing line, `Tests  2 failed | 40 passed (42)`. */
function count(output: string) {
  const line = output.replace(/\u001b\[\d+m/g, '').match(/^\s*Tests\s+.*$/m)?.[0] ?? ''
  passed += Number(line.match(/(\d+) passed/)?.[1] ?? 0)
  failed += Number(line.match(/(\d+) failed/)?.[1] ?? 0)
  return output
}

const tests = (command: string) => async () => {
  try {
    count(await run(command, {quiet: true}))
  } catch (error) {
    count(String(error))
    throw error
  }
}

async function step({name, work}: Step) {
  const start = Date.now()
  try {
    await work()
    console.log(`✓ ${name} (${Math.round((Date.now() - start) / 1000)} s)`)
    return true
  } catch (error) {
    console.error(`✗ ${name}\n${error instanceof Error ? error.message : error}`)
    return false
  }
}

const results = await Promise.all([
  step({name: 'types', work: () => run('npm run -s types', {quiet: true})}),
  step({name: 'lint', work: () => run('npm run -s lint', {quiet: true})}),
  step({name: 'logic', work: tests('npm run -s logic')}),
])
// The bundler keeps its cache between them, so they don't run side by side.
results.push(await step({name: 'browser version', work: () => buildWeb()}))
results.push(await step({name: 'second title', work: () => buildWeb('build/showcase', 'showcase')}))
results.push(await step({name: 'phones', work: () => run('npm run -s bundles', {quiet: true})}))
results.push(await step({name: 'journeys', work: tests('npm run -s journeys')}))

console.log(`\n${passed} passed, ${failed} failed`)
process.exit(results.every(Boolean) ? 0 : 1)
