import {existsSync, mkdtempSync, readFileSync, rmSync} from 'node:fs'
import {tmpdir} from 'node:os'
import path from 'node:path'

import {run} from './run'

interface Report {
  numPassedTests: number
  numFailedTests: number
  testResults: {name: string; status: string; assertionResults: {fullName: string; status: string}[]}[]
}

/** More files with failed tests than a busy machine can be blamed for. Within one, tests that share a page fall together. */
const MOST_AGAIN = 3

/** Runs a script of this project that runs tests. `error` has what it said where one failed. */
async function runOnce(script: string, choice = '') {
  const folder = mkdtempSync(path.join(tmpdir(), 'tests-'))
  const file = path.join(folder, 'report.json')
  try {
    const reporters = `--reporter=default --reporter=json --outputFile.json=${file}`
    const error = await run(`npm run -s ${script} -- ${reporters} ${choice}`, {quiet: true, env: {NO_COLOR: '1'}}).then(
      () => undefined,
      (reason: Error) => reason,
    )
    if (error && !existsSync(file)) throw error
    return {error, report: JSON.parse(readFileSync(file, 'utf8')) as Report}
  } finally {
    rmSync(folder, {recursive: true})
  }
}

function findFailed({testResults}: Report) {
  const files = testResults.filter(({status}) => status === 'failed')
  const failedIn = ({assertionResults}: (typeof files)[number]) => assertionResults.filter(({status}) => status === 'failed')
  // A file without a failed test broke before its first one.
  const isBroken = files.some(file => !failedIn(file).length)
  return {files: files.map(({name}) => name), names: files.flatMap(failedIn).map(({fullName}) => fullName), isBroken}
}

/** A pattern that fits these names alone, without a sign that means something to the shell. */
const patternOf = (names: string[]) => `^(${names.map(name => name.replace(/\W/g, '.')).join('|')})$`

/** A busy machine can make a test fail: a few that did are repeated by their names, with nothing else beside them. */
export async function runTests(script: string) {
  const {error, report} = await runOnce(script)
  const {numPassedTests: passed, numFailedTests: failed} = report
  if (!error) return {passed, failed, repeated: []}
  const {files, names, isBroken} = findFailed(report)
  if (isBroken || !names.length || files.length > MOST_AGAIN) return {passed, failed, repeated: [], error}
  console.log(`Repeated alone, after this:\n${error.message}`)
  const again = await runOnce(script, `--maxWorkers=1 --bail=1 -t "${patternOf(names)}" ${files.join(' ')}`)
  const {numPassedTests, numFailedTests} = again.report
  return {passed: passed + numPassedTests, failed: numFailedTests, repeated: names, error: again.error}
}
