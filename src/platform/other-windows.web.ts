import type {OtherWindows} from './other-windows.types'

const channel = new BroadcastChannel('windows')

/** Each window holds this as long as it is there. */
const PRESENCE = 'window'
void navigator.locks.request(PRESENCE, {mode: 'shared'}, () => new Promise(() => undefined))

export const otherWindows: OtherWindows = {
  mayExist: true,
  areOpen: async () => (await navigator.locks.query()).held!.filter(({name}) => name === PRESENCE).length > 1,
  keepOut: (name, work) => navigator.locks.request(name, work),
  tell: message => channel.postMessage(message),
  onTold: (message, listener) => {
    const hear = ({data}: MessageEvent) => data === message && listener()
    channel.addEventListener('message', hear)
    return () => channel.removeEventListener('message', hear)
  },
}
