import {createEmitter} from './subscription'

/**
 * Emits links that start with the app's own URL scheme. If a link is opened in another window, `app-link.html` passes it on to
 * this window.
 */
export const appLinks = createEmitter<string>()

new BroadcastChannel('app-links').onmessage = ({data}) => {
  if (typeof data === 'string') appLinks.emit(data)
}
