const START_DELAY = 2000

const keep = async () => {
  const {active} = await navigator.serviceWorker.ready
  active?.postMessage('keep application')
}

/** The service worker (`public/stored-files-worker.js`) caches the app in the background. */
export const cacheApplication = () => {
  if (!('serviceWorker' in navigator)) return
  setTimeout(() => void keep(), START_DELAY)
  // Retries if the app isn't cached yet, because the connection was lost during the first visit.
  window.addEventListener('online', async () => (await caches.match('/', {cacheName: 'application'})) ?? keep())
}
