import type {OrbelAppSDK} from './api'

declare global {
  interface Window {
    /** Set by the application's statements behind this script. */
    rootUrl?: string
    shouldInjectRoot?: boolean
    /** Set in front of it. */
    clearLocalStorageBeforeLoad?: boolean
    /** The way to the application that every page view gives its pages. */
    ReactNativeWebView: {postMessage: (text: string) => void}
    OrbelAppSDK: OrbelAppSDK
    orbelAppSdkMessageReceiver: (text: string) => void
  }
}

export const EVENT = {
  status: 'orbelappsdk_status',
  context: 'orbelappsdk_context',
  message: 'orbelappsdk_listener',
}

export const fire = (name: string, detail: unknown) => void window.dispatchEvent(new CustomEvent(name, {detail}))
