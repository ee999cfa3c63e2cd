/**
 * Provides the English texts for the account, region and title settings. `english.ts` spreads this
 * object into `settings`, so `nav` here becomes `settings.nav`. Some texts branch by store into
 * `android`, `ios` and `kindle`, and the caller picks the branch. `'apple-signin'` is quoted
 * because of its hyphen and needs bracket access. The sign-up `prefix` ends in a space so that
 * `link` can follow directly: "Don't have an account? Register now". The `confirmationAlert`
 * message promises a logout and the deletion of downloads, so it must change whenever that
 * behaviour does.
 */
export const accountSettingsTexts = {
  nav: {
    buttons: {
      back: {
        label: 'Back',
        aLabel: 'Tap me to go back to the kiosk screen',
      },
    },
    title: 'Settings',
  },
  account: {
    title: 'Manage account',
    content: {
      username: 'Username:',
      logout: 'Log out',
      login: 'Log in',
      deleteWhenLoggedIn: 'Delete my account',
      deleteWhenLoggedOut: 'Manage my account',
      cancelSubscription: 'Cancel my subscription',
      subscriptionType: 'Subscription type:',
      inAppSubscription: 'in-app subscription',
      'apple-signin': 'Signed in with Apple',
      manageInAppSubscription: {
        android: 'Manage your subscription in the play store.',
        ios: 'Manage your subscription in the app store.',
        kindle: 'Manage your subscription in the app store.',
      },
      loginUser: {
        android:
          'If you subscribe to {{newspaperName}} directly, you can manage your account on our website. Otherwise, you can manage your subscription via the play store.',
        ios: 'If you subscribe to {{newspaperName}}, you can manage your account on our website. Otherwise, you can manage your subscription via the App Store.',
        kindle:
          'If you subscribe to {{newspaperName}}, you can manage your account on our website. Otherwise, you can manage your subscription via the app store.',
      },
      signup: {
        anonymous: {
          prefix: "Don't have an account? ",
          link: 'Register now',
        },
      },
    },
    errors: {
      deleteAccount: {
        title: 'Error',
        content: 'Something went wrong when trying to delete your account. Please try again later.',
      },
      manageAccount: {
        title: 'Error',
        content: 'Something went wrong when trying to manage your account. Please try again later.',
      },
    },
  },
  region: {
    title: 'Region',
    noInternet: 'You need to be connected to the internet to change regions.',
  },
  brandproduct: {
    title: 'Title',
    noInternet: 'You need to be connected to the internet to change titles.',
    confirmationAlert: {
      title: 'Change title',
      message:
        'You are about to change to the title {{brandproduct}}. This will log you out, and delete any publications you have downloaded.',
      confirm: 'Continue',
      cancel: 'Cancel',
    },
    errorAlert: {
      title: 'Error',
      message: 'Something when wrong when selecting the {{brandproduct}} title.',
      dismiss: 'Ok',
    },
    downloadInProgressAlert: {
      title: 'Error',
      message: 'A download is in progress. Please cancel it, or allow it to finish, before changing titles.',
      dismiss: 'Ok',
    },
  },
}
