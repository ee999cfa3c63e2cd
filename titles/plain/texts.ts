/** Overrides the app's default texts, by language. */
export const i18n = {
  en: {
    kiosk: {main: {title: "Today's Edition"}, recent: {title: 'Recent editions'}},

    // These texts have no defaults. Without them, their keys are displayed.
    onboarding: {PlatformNotificationOsSettings: {description: 'Get a message when a new edition is available.'}},
    cardlists: {
      nav: {
        title: 'Newsletters',
        buttons: {back: {label: 'Back', aLabel: 'Tap me to go back', webViewLabel: 'Back'}},
      },
    },
    appEvent: {
      cardList1ContentView: {
        modalTitle: 'Never miss a newsletter',
        modalDescription: 'Get a notification when a new one is available.',
        modalPrimaryButton: 'Turn on notifications',
        modalSecondaryButton: 'Not now',
      },
    },
    externalWebContent: {webView: {label: 'Edit url'}},
  },
}
