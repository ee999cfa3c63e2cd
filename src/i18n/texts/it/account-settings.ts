/*
 * Provides the Italian wording for the account part of the settings, together with the choice of
 * region and of brandproduct. italian.ts spreads this object inside its settings group, so
 * account.title here is reached as settings.account.title in the finished language. Several texts
 * depend on the platform and are stored under android, ios and kindle, leaving the choice to the
 * code that reads them.
 */
import type {accountSettingsTexts as english} from '#/i18n/texts/en/account-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * manageInAppSubscription and loginUser use the same three platform keys, so one platform value
 * can index both; loginUser also needs newspaperName. signup.anonymous.prefix ends in a space
 * because link is meant to follow it on the same line. 'apple-signin' is quoted since a hyphen
 * cannot appear in a bare key. The confirmationAlert message tells the reader that they will be
 * signed out and lose their downloads, so it has to change if that behaviour does.
 */
export const accountSettingsTexts: Translated<typeof english> = {
  nav: {buttons: {back: {label: 'Indietro', aLabel: "Torna all'edicola"}}, title: 'Impostazioni'},
  account: {
    title: 'Gestisci account',
    content: {
      username: 'Nome utente:',
      logout: 'Esci',
      login: 'Accedi',
      deleteWhenLoggedIn: 'Elimina il mio account',
      deleteWhenLoggedOut: 'Gestisci il mio account',
      cancelSubscription: 'Annulla il mio abbonamento',
      subscriptionType: 'Tipo di abbonamento:',
      inAppSubscription: 'abbonamento in-app',
      'apple-signin': 'Accesso effettuato con Apple',
      manageInAppSubscription: {
        android: 'Gestisci il tuo abbonamento nel negozio di giochi.',
        ios: "Gestisci il tuo abbonamento nell'app store.",
        kindle: "Gestisci il tuo abbonamento nell'app store.",
      },
      loginUser: {
        android:
          'Se ti iscrivi direttamente a {{newspaperName}}, puoi gestire il tuo account sul nostro sito web. Altrimenti, puoi gestire il tuo abbonamento tramite il negozio di giochi.',
        ios: "Se ti iscrivi a {{newspaperName}}, puoi gestire il tuo account sul nostro sito web. Altrimenti, puoi gestire il tuo abbonamento tramite l'App Store.",
        kindle:
          "Se ti iscrivi a {{newspaperName}}, puoi gestire il tuo account sul nostro sito web. Altrimenti, puoi gestire il tuo abbonamento tramite l'app store.",
      },
      signup: {anonymous: {prefix: 'Non hai un account? ', link: 'Registrati ora'}},
    },
    errors: {
      deleteAccount: {
        title: 'Errore',
        content: "Si è verificato un errore durante l'eliminazione del tuo account. Riprova più tardi.",
      },
      manageAccount: {
        title: 'Error',
        content: 'Si è verificato un errore durante la gestione del tuo account. Riprova più tardi.',
      },
    },
  },
  region: {title: 'Regione', noInternet: 'Per cambiare regione devi essere connesso a internet.'},
  brandproduct: {
    title: 'Testata',
    noInternet: 'Per cambiare testata devi essere connesso a internet.',
    confirmationAlert: {
      title: 'Cambia testata',
      message:
        'Stai per passare alla testata {{brandproduct}}. Verrai disconnesso e tutte le pubblicazioni scaricate saranno eliminate.',
      confirm: 'Continua',
      cancel: 'Annulla',
    },
    errorAlert: {
      title: 'Errore',
      message: 'Si è verificato un errore durante la scelta della testata {{brandproduct}}.',
      dismiss: 'Ok',
    },
    downloadInProgressAlert: {
      title: 'Errore',
      message: 'È in corso un download. Annullalo o attendi che finisca prima di cambiare testata.',
      dismiss: 'Ok',
    },
  },
}
