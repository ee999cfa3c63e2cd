import {oldestChromium} from '../e2e/chromium'
import {otherBrowsers} from '../e2e/other-browsers/installed'
import {buildWeb} from './build-web'
import {run} from './run'
import {runTests} from './run-tests'
import {buildTestRelease} from './test-release'

let passed = 0
let failed = 0
let skipped = 0
const repeated: string[] = []

const tests = (script: string) => async () => {
  const result = await runTests(script)
  passed += result.passed
  failed += result.failed
  skipped += result.skipped
  repeated.push(...result.repeated)
  if (result.error) throw result.error
}

async function step(name: string, work: () => Promise<unknown>) {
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

/** Runs the builds one after the other, because each uses the cache of the previous one. */
async function build() {
  return [
    await step('browser version', () => buildWeb()),
    await step('release', buildTestRelease),
    await step('second title', () => buildWeb('build/showcase', 'showcase')),
    await step('phones', () => run('npm run -s bundles', {quiet: true})),
  ]
}

const results = await Promise.all([
  step('types', () => run('npm run -s types', {quiet: true})),
  step('lint', () => run('npm run -s lint', {quiet: true})),
  step('test:unit', tests('test:unit')),
  build(),
])
results.push(await step('test:e2e', tests('test:e2e')))

const missing = [...otherBrowsers, oldestChromium].filter(({isInstalled}) => !isInstalled).map(({name}) => name)
if (missing.length) console.warn(`\nSkipped the journeys in ${missing.join(' and ')}, which aren't installed`)

console.log(`\n${passed} passed, ${failed} failed${skipped ? `, ${skipped} skipped` : ''}`)
if (repeated.length) {
  console.warn(`\n⚠ THESE TESTS FAILED AT FIRST, so they were repeated:\n${repeated.map(name => `  - ${name}`).join('\n')}`)
}
process.exit(results.flat().every(Boolean) ? 0 : 1)
