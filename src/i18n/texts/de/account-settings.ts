import type {accountSettingsTexts as english} from '#/i18n/texts/en/account-settings'
import type {Translated} from '#/i18n/texts/translated'

export const accountSettingsTexts: Translated<typeof english> = {
  nav: {buttons: {back: {label: 'Zurück', aLabel: 'Zurück zum Kiosk'}}, title: 'Einstellungen'},
  account: {
    title: 'Konto verwalten',
    content: {
      username: 'Benutzername:',
      logout: 'Abmelden',
      login: 'Anmelden',
      deleteWhenLoggedIn: 'Mein Konto löschen',
      deleteWhenLoggedOut: 'Mein Konto verwalten',
      cancelSubscription: 'Mein Abonnement kündigen',
      subscriptionType: 'Art des Abonnements:',
      inAppSubscription: 'In-App-Abonnement',
      'apple-signin': 'Mit Apple angemeldet',
      manageInAppSubscription: {
        android: 'Verwalten Sie Ihr Abonnement im Play Store',
        ios: 'Verwalten Sie Ihr Abonnement im Appstore',
        kindle: 'Verwalten Sie Ihr Abonnement im Appstore',
      },
      loginUser: {
        android:
          'Wenn Sie Ihr Abo direkt beim {{newspaperName}} abschließen, können Sie dieses in unserem Online-Service-Center verwalten. Ansonsten verwalten Sie Ihr Abo im Play-Store.',
        ios: 'Wenn Sie Ihr Abo direkt beim {{newspaperName}} abschließen, können Sie dieses in unserem Online-Service-Center verwalten. Ansonsten verwalten Sie Ihr Abo im Appstore.',
        kindle:
          'Wenn Sie Ihr Abo direkt beim {{newspaperName}} abschließen, können Sie dieses in unserem Online-Service-Center verwalten. Ansonsten verwalten Sie Ihr Abo im Appstore.',
      },
      signup: {anonymous: {prefix: 'Sie haben noch kein Konto? ', link: 'Jetzt registrieren'}},
    },
    errors: {
      deleteAccount: {
        title: 'Fehler',
        content: 'Beim Löschen Ihres Kontos ist etwas schiefgelaufen. Bitte versuchen Sie es später erneut.',
      },
      manageAccount: {
        title: 'Error',
        content: 'Beim Verwalten Ihres Kontos ist etwas schiefgelaufen. Bitte versuchen Sie es später erneut.',
      },
    },
  },
  region: {title: 'Region', noInternet: 'Um die Region zu wechseln, müssen Sie mit dem Internet verbunden sein.'},
  brandproduct: {
    title: 'Titel',
    noInternet: 'Um den Titel zu wechseln, müssen Sie mit dem Internet verbunden sein.',
    confirmationAlert: {
      title: 'Titel wechseln',
      message:
        'Sie sind dabei, zum Titel {{brandproduct}} zu wechseln. Dabei werden Sie abgemeldet und alle heruntergeladenen Ausgaben werden gelöscht.',
      confirm: 'Weiter',
      cancel: 'Abbrechen',
    },
    errorAlert: {
      title: 'Fehler',
      message: 'Bei der Auswahl des Titels {{brandproduct}} ist etwas schiefgelaufen.',
      dismiss: 'Ok',
    },
    downloadInProgressAlert: {
      title: 'Fehler',
      message:
        'Es läuft noch ein Download. Bitte brechen Sie ihn ab oder warten Sie, bis er fertig ist, bevor Sie den Titel wechseln.',
      dismiss: 'Ok',
    },
  },
}
