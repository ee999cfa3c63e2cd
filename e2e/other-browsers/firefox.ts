import {spawn} from 'node:child_process'
import {once} from 'node:events'
import {existsSync, readFileSync, rmSync, writeFileSync} from 'node:fs'
import {connect} from 'node:net'
import path from 'node:path'

import {commands, type Driver, endProcess, size, waitFor} from './commands'

const settings = {
  'marionette.port': 0,
  // Firefox's recommended settings for automation would disable the popup blocker.
  'remote.prefs.recommended': false,
  'app.normandy.enabled': false,
  'browser.aboutwelcome.enabled': false,
  'browser.shell.checkDefaultBrowser': false,
  'browser.startup.page': 0,
  'datareporting.policy.dataSubmissionPolicyBypassNotification': true,
  'network.captive-portal-service.enabled': false,
}

interface Waiting {
  resolve: (answer: unknown) => void
  reject: (error: Error) => void
}

/** Parses messages in the format `length:[kind, id, error, answer]`. */
function createReader(take: (message: unknown) => void) {
  let received = Buffer.alloc(0)
  return (part: Buffer) => {
    received = Buffer.concat([received, part])
    for (let colon = received.indexOf(':'); colon > 0; colon = received.indexOf(':')) {
      const end = colon + 1 + Number(received.subarray(0, colon))
      if (received.length < end) return
      take(JSON.parse(received.toString('utf8', colon + 1, end)))
      received = received.subarray(end)
    }
  }
}

async function connectTo(port: number) {
  const socket = connect(port, '127.0.0.1')
  const waiting = new Map<number, Waiting>()
  const read = createReader(message => {
    if (!Array.isArray(message)) return
    const [, id, error, answer] = message
    if (error) waiting.get(id)?.reject(new Error(error.message))
    else waiting.get(id)?.resolve(answer)
    waiting.delete(id)
  })
  socket.on('data', read)
  socket.on('close', () => waiting.forEach(({reject}) => reject(new Error('Firefox has closed the connection'))))
  await once(socket, 'connect')
  let lastId = 0
  return (name: string, parameters: object = {}) =>
    new Promise<unknown>((resolve, reject) => {
      const message = JSON.stringify([0, ++lastId, name, parameters])
      waiting.set(lastId, {resolve, reject})
      socket.write(`${Buffer.byteLength(message)}:${message}`)
    })
}

export async function startFirefox(profile: string): Promise<Driver> {
  const lines = Object.entries(settings).map(([name, value]) => `user_pref("${name}", ${value});`)
  writeFileSync(path.join(profile, 'user.js'), lines.join('\n'))
  const portFile = path.join(profile, 'MarionetteActivePort')
  rmSync(portFile, {force: true})
  const window = [`--width=${size.width}`, `--height=${size.height}`]
  const firefox = spawn('firefox-esr', ['--headless', '--marionette', '--no-remote', '--profile', profile, ...window], {
    stdio: 'ignore',
    detached: true,
  })
  const port = await waitFor('Firefox to start', () => (existsSync(portFile) ? Number(readFileSync(portFile, 'utf8')) : 0))
  const call = await connectTo(port)
  await call('WebDriver:NewSession')
  return {
    send: async (command, parameters) => {
      const answer = await call(`WebDriver:${commands[command][1]}`, parameters)
      return Array.isArray(answer) ? answer : (answer as {value: unknown}).value
    },
    close: async () => {
      void call('Marionette:Quit', {flags: ['eForceQuit']}).catch(() => undefined)
      await endProcess(firefox)
    },
  }
}
