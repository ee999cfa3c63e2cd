import {spawn} from 'node:child_process'
import {once} from 'node:events'
import {createServer} from 'node:net'
import path from 'node:path'
import type {Readable} from 'node:stream'
import {setTimeout} from 'node:timers/promises'

import {commands, type Driver, endProcess, size, waitFor} from './commands'

/** Starts a virtual screen of the window's size. `Xvfb` writes the display number once it is ready. */
async function startScreen() {
  const screen = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', `${size.width}x${size.height}x24`], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
    detached: true,
  })
  const [number] = await once(screen.stdio[3] as Readable, 'data')
  return {screen, display: `:${String(number).trim()}`}
}

async function findFreePort() {
  const server = createServer().listen(0, '127.0.0.1')
  await once(server, 'listening')
  const {port} = server.address() as {port: number}
  server.close()
  await once(server, 'close')
  return port
}

export async function startWebKit(profile: string): Promise<Driver> {
  const {screen, display} = await startScreen()
  const port = await findFreePort()
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], {
    stdio: 'ignore',
    detached: true,
    env: {
      ...process.env,
      DISPLAY: display,
      GDK_BACKEND: 'x11',
      NO_AT_BRIDGE: '1',
      // WebKit's process sandbox doesn't work on many build machines.
      WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
    },
  })
  const call = async (request: string, parameters?: object) => {
    const [method, address] = request.split(' ')
    const response = await fetch(`http://127.0.0.1:${port}${address}`, {
      method,
      ...(method === 'POST' && {body: JSON.stringify(parameters ?? {})}),
    })
    const {value} = await response.json()
    if (!response.ok) throw new Error(value.message || value.error)
    return value
  }
  await waitFor('the WebKit driver', () => call('GET /status').catch(() => false))
  const browser = {binary: path.resolve('e2e/other-browsers/webkit.py'), args: [profile, `${size.width}`, `${size.height}`]}
  const {sessionId} = await call('POST /session', {capabilities: {alwaysMatch: {'webkitgtk:browserOptions': browser}}})
  return {
    send: (command, {id, ...parameters} = {}) =>
      call(commands[command][0].replace(' ', ` /session/${sessionId}`).replace('{id}', String(id)), parameters),
    close: async () => {
      const closed = call(`DELETE /session/${sessionId}`).catch(() => undefined)
      await Promise.race([closed, setTimeout(10_000)])
      await endProcess(driver, 0)
      await endProcess(screen, 0)
    },
  }
}
