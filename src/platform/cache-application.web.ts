const START_DELAY = 2000

const requestCaching = async () => {
  const {active} = await navigator.serviceWorker.ready
  active?.postMessage('keep application')
}

/** The service worker (`service-worker/`) caches the app in the background. */
export const cacheApplication = () => {
  if (!('serviceWorker' in navigator)) return
  setTimeout(() => void requestCaching(), START_DELAY)
  // Retries when the connection returns, unless the app is already cached.
  window.addEventListener('online', async () => {
    const cachedPage = await caches.match('/', {cacheName: 'application'})
    if (!cachedPage) await requestCaching()
  })
}
