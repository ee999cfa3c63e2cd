import type {ChildProcess} from 'node:child_process'
import {setTimeout as wait} from 'node:timers/promises'

/** What both browsers understand of the WebDriver standard: WebKit's driver over HTTP, Firefox by name over a socket. */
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
  /** Ends the browser; what it has stored stays in its folder. */
  close: () => Promise<void>
}

/** A phone's, as near as a browser on a desk lets its window come to it. */
export const size = {width: 390, height: 844}

/** Asks until there is an answer; a question that fails is asked again. */
export async function waitFor<Answer>(what: string, ask: () => Answer | Promise<Answer>, patience = 60_000) {
  let cause: unknown
  for (const end = Date.now() + patience; ; await wait(100)) {
    try {
      const answer = await ask()
      if (answer) return answer
    } catch (error) {
      cause = error
    }
    if (Date.now() > end) throw new Error(`Waited in vain for ${what}`, {cause})
  }
}

/** A browser on a busy machine, or a window that closes, may owe an answer for ever. */
export const inTime = <Answer>(answer: Promise<Answer>) =>
  Promise.race([
    answer,
    wait(10_000).then(() => {
      throw new Error('The browser gives no answer')
    }),
  ])

/** What didn't end by itself is made to, with all that it has started. */
export async function end(child: ChildProcess, patience = 10_000) {
  const hasEnded = () => child.exitCode !== null || child.signalCode !== null
  await waitFor('the end', hasEnded, patience).catch(() => process.kill(-child.pid!, 'SIGKILL'))
}
