import {fork} from 'node:child_process'
import {once} from 'node:events'
import path from 'node:path'

/** Starts the sandbox in a separate process, and sets the build settings that point to it. */
export async function startPublisher() {
  const publisher = fork(path.join(import.meta.dirname, 'publisher.ts'), {execArgv: ['--import', 'tsx']})
  const [url] = (await once(publisher, 'message')) as [string]
  process.env.API_ENDPOINT = `${url}zkm-zkq/`
  process.env.API_KEY_SUFFIX = '-'.repeat(18)
  return {
    port: Number(new URL(url).port),
    delayAnswers: (delayMs: number) =>
      fetch(`${url}sandbox/faults`, {method: 'PUT', body: JSON.stringify([{path: '/', delayMs, times: 0}])}),
    stop: () => publisher.kill(),
  }
}
