import {answerServiceWorker} from './web-view/framed-pages'

/** The service worker (`service-worker/`) serves stored files under this path. */
export const STORED_FILES_PATH = '/stored-files'

const register = async () => {
  const registration = await navigator.serviceWorker.register('/stored-files-worker.js')
  // After a forced reload, the page has no service worker until one claims it.
  if (!navigator.serviceWorker.controller) registration.active?.postMessage('claim')
}

/** Registers the service worker after the page has loaded. On later visits, the worker is active from the start. */
export const registerServiceWorker = () => {
  if (!('serviceWorker' in navigator)) return
  // The service worker asks all windows which web page has sent a request.
  answerServiceWorker()
  const registerInBackground = () =>
    void register().catch(error => console.warn('Failed to register the service worker that serves stored files:', error))
  if (document.readyState === 'complete') registerInBackground()
  else window.addEventListener('load', registerInBackground, {once: true})
}
