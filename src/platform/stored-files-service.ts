import {answerWorker} from './page-view/framed-pages'

/** `public/stored-files-worker.js` answers the addresses below this path from the stored files. */
export const STORED_FILES_PATH = '/stored-files'

const register = async () => {
  const registration = await navigator.serviceWorker.register('/stored-files-worker.js')
  // After a forced reload the page belongs to no worker until that one claims it.
  if (!navigator.serviceWorker.controller) registration.active?.postMessage('claim')
}

/** Waits for a quiet moment: a page that has been here before is served from its start. */
export const serveStoredFiles = () => {
  if (!('serviceWorker' in navigator)) return
  answerWorker()
  const start = () => void register().catch(error => console.warn('Stored files have no addresses:', error))
  if (document.readyState === 'complete') start()
  else window.addEventListener('load', start, {once: true})
}
