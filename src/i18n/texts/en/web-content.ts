/**
 * Supplies the English wording for web content, both pages loaded from outside and a module kept
 * on the device. Being offline has its own text apart from the general error, and the module has
 * separate texts for waiting, updating and lack of space.
 */
export const webContentTexts = {
  externalWebContent: {
    error: {
      content: 'An error occurred. Please try again.',
      title: "Sorry, something didn't work.",
    },
    noInternet: {
      title: 'No internet',
      content: 'You are offline, please reconnect to the internet and try again.',
    },
  },
  onDeviceWebapp: {
    waitPage: {
      title: 'Puzzles updating...',
      content: 'Please check back in a few minutes.',
    },
    updatePopUp: {
      title: 'Update available',
      content: 'Sorry, we need to update your module',
      action: 'OK',
    },
    storagePopUp: {
      title: 'Your device is full',
      content: 'Please free up some space to downlaod the newest version of the module.',
      action: 'OK',
    },
  },
  more: {
    title: 'More',
    bottomNavBarLabel: 'More',
  },
  title: 'title',
}
