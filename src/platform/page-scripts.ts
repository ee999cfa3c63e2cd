import {createUuid} from './uuid'

/**
 * Browser only. `public/stored-files-worker.js` puts such a script in front of everything else in a framed page of
 * this origin, stored or served, and in the pages that are opened from it.
 */
const PARAMETER = 'page-script'

const scripts = new Map<string, string>()

let isAnswering = false

const answerWorker = () => {
  if (isAnswering) return
  isAnswering = true
  navigator.serviceWorker?.addEventListener('message', ({data, ports}) => {
    if (typeof data?.pageScript === 'string') ports[0]?.postMessage(scripts.get(data.pageScript))
  })
}

export type ScriptedPage = {
  address: string
  /** To be called when the frame has gone. */
  release: () => void
}

export const addPageScript = (address: string, script: string): ScriptedPage => {
  answerWorker()
  const id = createUuid()
  scripts.set(id, script)
  const url = new URL(address, window.location.href)
  url.searchParams.set(PARAMETER, id)
  return {address: url.href, release: () => void scripts.delete(id)}
}
