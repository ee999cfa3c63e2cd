import type {OtherWindows} from './other-windows.types'

const channel = new BroadcastChannel('windows')

/** Missing on pages that weren't served securely, which can't store anything either. */
const locks = navigator.locks as LockManager | undefined

/** Each window holds this as long as it is there. */
const PRESENCE = 'window'
void locks?.request(PRESENCE, {mode: 'shared'}, () => new Promise(() => undefined))

export const otherWindows: OtherWindows = {
  mayExist: !!locks,
  areOpen: async () => ((await locks?.query())?.held ?? []).filter(({name}) => name === PRESENCE).length > 1,
  keepOut: (name, work) => (locks ? locks.request(name, work) : work()),
  tell: message => channel.postMessage(message),
  onTold: (message, listener) => {
    const hear = ({data}: MessageEvent) => data === message && listener()
    channel.addEventListener('message', hear)
    return () => channel.removeEventListener('message', hear)
  },
}
