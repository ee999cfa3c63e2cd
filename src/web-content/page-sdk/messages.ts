import {createUuid} from '#/platform/uuid.web'

import {EVENT} from './page-globals'

const TIMEOUT = 3 * 60 * 1000

export interface Answer {
  requestId: string
  message?: string
  [field: string]: unknown
}

export const messageOrbel = (type: string, payload: unknown, id = createUuid()) =>
  window.ReactNativeWebView.postMessage(JSON.stringify({id, timestamp: Date.now(), version: '1.0', type, payload}))

/**
 * Resolves with the payload of the response. A response has the same `requestId` as the request, but may have any message type.
 */
const messageOrbelAsPromise = (type: string, payload: unknown) =>
  new Promise<Answer>((resolve, reject) => {
    const id = createUuid()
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

/** Sends a request and returns its response. Throws if the request failed. */
export const request = async (type: string, payload: unknown = {}) => {
  const answer = await messageOrbelAsPromise(type, payload)
  if (answer.message !== 'SUCCESS') throw new Error(answer.message ?? '')
  return answer
}

type LogEntry = string | Record<string, unknown>

export const logToOrbel = (message: LogEntry, level = 'info') =>
  messageOrbel('LOG_TO_ORBEL', typeof message === 'string' ? {level, message} : {...message, level}, `webviewLog_${Date.now()}`)

export const debugToOrbel = (message: LogEntry) => logToOrbel(message, 'debug')
