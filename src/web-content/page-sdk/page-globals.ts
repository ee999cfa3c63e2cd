import type {OrbelAppSDK} from './api'

declare global {
  interface Window {
    /**
     * URL of the module's home page. The app sets `rootUrl` and `shouldInjectRoot` after the first run of the page SDK script.
     */
    rootUrl?: string
    shouldInjectRoot?: boolean
    /** Whether the page must clear its local storage. The app sets this before the page SDK script runs. */
    clearLocalStorageBeforeLoad?: boolean
    /** Sends messages to the app. Available in every web view. */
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

export const dispatchPageEvent = (name: string, detail: unknown) => void window.dispatchEvent(new CustomEvent(name, {detail}))
