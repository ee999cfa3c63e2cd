import {createEmitter} from './subscription'

/**
 * Emits links with the app's own URL scheme. They are opened in this window, or in another one that passes them on through
 * `app-link.html`.
 */
export const appLinks = createEmitter<string>()

new BroadcastChannel('app-links').onmessage = ({data}) => {
  if (typeof data === 'string') appLinks.emit(data)
}
