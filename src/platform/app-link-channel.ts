import {createEmitter} from './subscription'

/** Emits links to the app's own scheme, opened in this window or passed on by `app-link.html` from another one. */
export const appLinks = createEmitter<string>()

new BroadcastChannel('app-links').onmessage = ({data}) => {
  if (typeof data === 'string') appLinks.emit(data)
}
