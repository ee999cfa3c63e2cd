import type {OrbelAppSDK} from './api'

declare global {
  interface Window {
    /** The app sets this variable and the next one after this script has run. */
    rootUrl?: string
    shouldInjectRoot?: boolean
    /** Set before this script runs. */
    clearLocalStorageBeforeLoad?: boolean
    /** Sends messages to the app. Available in every page view. */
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
