import {createEmitter} from './subscription'

/** App links that reach this page: its own scheme opened from within, or handed over by `app-link.html` in another window. */
export const appLinks = createEmitter<string>()

new BroadcastChannel('app-links').onmessage = ({data}) => {
  if (typeof data === 'string') appLinks.emit(data)
}
