const FIRST_SCREEN_LOADS = 2000

const keep = async () => {
  const {active} = await navigator.serviceWorker.ready
  active?.postMessage('keep application')
}

/** `public/stored-files-worker.js` does it, beside the application. */
export const keepApplication = () => {
  if (!('serviceWorker' in navigator)) return
  setTimeout(() => void keep(), FIRST_SCREEN_LOADS)
  // A first visit may lose its connection on the way.
  window.addEventListener('online', async () => (await caches.match('/', {cacheName: 'application'})) ?? keep())
}
