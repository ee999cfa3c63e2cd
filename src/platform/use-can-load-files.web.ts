import {useSyncExternalStore} from 'react'

/** Not all browsers have service workers. */
const worker = navigator.serviceWorker as ServiceWorkerContainer | undefined

function subscribe(listener: () => void) {
  worker?.addEventListener('controllerchange', listener)
  return () => worker?.removeEventListener('controllerchange', listener)
}

/** Whether stored pictures can be displayed. On the first visit, this isn't possible until the service worker is active. */
export const useCanLoadFiles = () => useSyncExternalStore(subscribe, () => !worker || !!worker.controller)
