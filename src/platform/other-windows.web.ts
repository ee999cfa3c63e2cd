import type {OtherWindows} from './other-windows.types'

const channel = new BroadcastChannel('windows')

export const otherWindows: OtherWindows = {
  mayExist: true,
  keepOut: (name, work) => navigator.locks.request(name, work),
  tell: message => channel.postMessage(message),
  onTold: (message, listener) => {
    const hear = ({data}: MessageEvent) => data === message && listener()
    channel.addEventListener('message', hear)
    return () => channel.removeEventListener('message', hear)
  },
}
