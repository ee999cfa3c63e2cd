/**
 * Provides the English texts for notices that do not belong to a single screen, such as updates,
 * storage, downloads and connection problems. `noInternet`, `loading` and `copiedToClipboard` are
 * plain strings, while most other entries are objects, so turning one into the other breaks its
 * callers. `appUpdate.link` is chosen by store through `android`, `ios` or `kindle`.
 * `singlePageDownload.error` names its body text `description`, where the other notices use
 * `content`, so shared dialog code cannot assume one key.
 */
export const noticesTexts = {
  appUpdate: {
    title: 'Your app needs updating',
    content: 'Get the latest update to keep your app running smoothly.',
    link: {
      android: 'Update on Google Play',
      ios: 'Update on App Store',
      kindle: 'Update on Amazon Store',
    },
    cancel: 'Cancel',
  },
  noInternet: 'You are offline, please reconnect to the internet and try again.',
  noInternetDownload: {
    title: 'No internet',
    content: 'You need to be connected to the internet to start a download',
  },
  notEnoughSpace: {
    title: 'Not enough space available',
    content: 'Please free up some more diskspace on your device.',
  },
  noFilesKept: {
    title: "Editions can't be kept here",
    content:
      'This browser stores no files, as is usual in private windows. Please open the application in an ordinary window or in another browser.',
  },
  multipleDownloads: {
    title: 'Multiple downloads',
    content: 'Please wait for complete download of all queued editions.',
  },
  openSession: {
    envSwitch: {
      title: 'Switching environments',
      content: 'We are switching you to a new environment, therefore all your previously downloaded content will be removed',
    },
    error: {
      title: 'Error opening session',
      content: 'This is the first time the app opens, so we cannot continue',
    },
  },
  singlePageDownload: {
    error: {
      title: 'Error',
      description: 'Something went wrong when downloading this article. Please try again later.',
    },
  },
  newWindow: {
    title: 'Open a new window?',
    content: 'The page you asked for opens in a window of its own.',
    open: 'Open',
    cancel: 'Cancel',
  },
  loading: 'Loading',
  copiedToClipboard: 'Copied to clipboard',
  inAppMessages: {
    close: 'Close',
  },
}
