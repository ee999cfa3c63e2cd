import {EVENT} from './page-globals'

const TIMEOUT = 3 * 60 * 1000

export interface Answer {
  requestId: string
  message?: string
  [field: string]: unknown
}

export const messageOrbel = (type: string, payload: unknown, id = createId()) =>
  window.ReactNativeWebView.postMessage(JSON.stringify({id, timestamp: Date.now(), version: '1.0', type, payload}))

/** Completes with the payload of the message that answers this one, whatever that message's type. */
const messageOrbelAsPromise = (type: string, payload: unknown) =>
  new Promise<Answer>((resolve, reject) => {
    const id = createId()
    const listen = (event: Event) => {
      const answer = (event as CustomEvent<{payload?: Answer} | null>).detail?.payload
      if (answer?.requestId !== id) return
      end()
      resolve(answer)
    }
    const end = () => {
      clearTimeout(timer)
      window.removeEventListener(EVENT.message, listen)
    }
    window.addEventListener(EVENT.message, listen)
    const timer = setTimeout(() => {
      end()
      reject('TIMEOUT')
    }, TIMEOUT)
    messageOrbel(type, payload, id)
  })

/** The answer to a request that succeeded. */
export const request = async (type: string, payload: unknown = {}) => {
  const answer = await messageOrbelAsPromise(type, payload)
  if (answer.message !== 'SUCCESS') throw new Error(answer.message ?? '')
  return answer
}

type LogEntry = string | Record<string, unknown>

export const logToOrbel = (message: LogEntry, level = 'info') =>
  messageOrbel('LOG_TO_ORBEL', typeof message === 'string' ? {level, message} : {...message, level}, `webviewLog_${Date.now()}`)

export const debugToOrbel = (message: LogEntry) => logToOrbel(message, 'debug')

/** A version 4 UUID; pages over plain http have no `randomUUID`. */
const createId = () => {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  bytes[6] = (bytes[6]! & 0x0f) | 0x40
  bytes[8] = (bytes[8]! & 0x3f) | 0x80
  const hex = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('')
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}
