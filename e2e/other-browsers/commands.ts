import type {ChildProcess} from 'node:child_process'
import {setTimeout as wait} from 'node:timers/promises'

/** The WebDriver commands for both browsers: WebKit's driver is called over HTTP, Firefox over a socket. */
export const commands = {
  open: ['POST /url', 'Navigate'],
  run: ['POST /execute/async', 'ExecuteAsyncScript'],
  click: ['POST /element/{id}/click', 'ElementClick'],
  type: ['POST /element/{id}/value', 'ElementSendKeys'],
  act: ['POST /actions', 'PerformActions'],
  takePicture: ['GET /screenshot', 'TakeScreenshot'],
  listWindows: ['GET /window/handles', 'GetWindowHandles'],
  turnTo: ['POST /window', 'SwitchToWindow'],
} as const

export interface Driver {
  send: (command: keyof typeof commands, parameters?: Record<string, unknown>) => Promise<unknown>
  /** Closes the browser. Its stored data stays in the profile folder. */
  close: () => Promise<void>
}

/** The size of a phone. Desktop browsers may enforce a larger minimum width. */
export const size = {width: 390, height: 844}

/** Polls until `ask` returns a truthy value. If `ask` throws, it is called again. */
export async function waitFor<Answer>(what: string, ask: () => Answer | Promise<Answer>, patience = 60_000) {
  let cause: unknown
  for (const end = Date.now() + patience; ; await wait(100)) {
    try {
      const answer = await ask()
      if (answer) return answer
    } catch (error) {
      cause = error
    }
    if (Date.now() > end) throw new Error(`Timed out waiting for ${what}`, {cause})
  }
}

/** Rejects after ten seconds, because a browser on a busy machine, or a window that is being closed, may never respond. */
export const withTimeout = <Answer>(answer: Promise<Answer>) =>
  Promise.race([
    answer,
    wait(10_000).then(() => {
      throw new Error('The browser did not respond')
    }),
  ])

/** Waits for the process to exit. If it doesn't, kills it together with its child processes. */
export async function endProcess(child: ChildProcess, patience = 10_000) {
  const hasEnded = () => child.exitCode !== null || child.signalCode !== null
  await waitFor('the process to exit', hasEnded, patience).catch(() => process.kill(-child.pid!, 'SIGKILL'))
}
