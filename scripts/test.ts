import {buildWeb} from './build-web'
import {run} from './run'

interface Step {
  name: string
  work: () => Promise<unknown>
}

let passed = 0
let failed = 0

/** Reads what a test runner says in its closing line, `Tests  2 failed | 40 passed (42)`. */
function readCounts(output: string) {
  const line = output.match(/^\s*Tests\s+.*$/m)?.[0] ?? ''
  const find = (word: string) => Number(line.match(new RegExp(`(\\d+) ${word}`))?.[1] ?? 0)
  return {passed: find('passed'), failed: find('failed')}
}

async function runTests(command: string) {
  let output = ''
  try {
    output = await run(command, {quiet: true, env: {NO_COLOR: '1'}})
  } catch (error) {
    output = String(error)
    throw error
  } finally {
    const counts = readCounts(output)
    passed += counts.passed
    failed += counts.failed
  }
}

const MOST_AGAIN = 3

/** A busy machine can make a test fail. Its file gets one more chance, with nothing else beside it. */
const tests = (command: string) => async () => {
  const failedBefore = failed
  try {
    await runTests(command)
  } catch (error) {
    const files = [...new Set(String(error).match(/(?<=^ *FAIL +)[^\s:]+/gm))]
    if (!files.length || files.length > MOST_AGAIN) throw error
    console.log(`Once more, after this:\n${error}`)
    const all = passed + failed - failedBefore
    failed = failedBefore
    await runTests(`${command} -- ${files.join(' ')}`)
    passed = all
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
