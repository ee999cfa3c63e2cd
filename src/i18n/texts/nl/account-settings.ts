/*
 * Supplies the Dutch wording for the account, region and title settings. The groups become direct
 * children of settings in the combined Dutch table, so nav here is reached as settings.nav.
 * Readers are addressed with the formal u, which new sentences should keep.
 */
import type {accountSettingsTexts as english} from '#/i18n/texts/en/account-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Texts that depend on the app store are split by the keys android, ios and kindle; the kindle
 * wording repeats the ios one, so edit the two together. The signup prefix ends in a space on
 * purpose: followed by link it reads "Hebt u nog geen account? Registreer nu", and trimming it
 * would glue the words together. The key apple-signin needs its quotes because of the hyphen. The
 * confirmationAlert message promises that switching logs the reader out and deletes downloaded
 * publications, so it must be revised if that behaviour changes.
 */
export const accountSettingsTexts: Translated<typeof english> = {
  nav: {buttons: {back: {label: 'Terug', aLabel: 'Terug naar de kiosk'}}, title: 'Instellingen'},
  account: {
    title: 'Account beheren',
    content: {
      username: 'Gebruikersnaam:',
      logout: 'Uitloggen',
      login: 'Log in',
      deleteWhenLoggedIn: 'Mijn account verwijderen',
      deleteWhenLoggedOut: 'Mijn account beheren',
      cancelSubscription: 'Mijn abonnement opzeggen',
      subscriptionType: 'Soort abonnement:',
      inAppSubscription: 'in-app-abonnement',
      'apple-signin': 'Ingelogd met Apple',
      manageInAppSubscription: {
        android: 'Beheer uw abonnement in de Play store.',
        ios: 'Beheer uw abonnement in de app store.',
        kindle: 'Beheer uw abonnement in de app store.',
      },
      loginUser: {
        android:
          'Als u rechtstreeks op {{newspaperName}} geabonneerd bent, kunt u uw account op onze website beheren. Anders kunt u uw abonnement beheren via de play store.',
        ios: 'Als u op {{newspaperName}} geabonneerd bent, kunt u uw account op onze website beheren. Anders kunt u uw abonnement beheren via de app store.',
        kindle:
          'Als u op {{newspaperName}} geabonneerd bent, kunt u uw account op onze website beheren. Anders kunt u uw abonnement beheren via de app store.',
      },
      signup: {anonymous: {prefix: 'Hebt u nog geen account? ', link: 'Registreer nu'}},
    },
    errors: {
      deleteAccount: {title: 'Error', content: 'Er ging iets mis bij het verwijderen van uw account. Probeer het later opnieuw.'},
      manageAccount: {title: 'Error', content: 'Er ging iets mis bij het beheren van uw account. Probeer het later opnieuw.'},
    },
  },
  region: {title: 'Regio', noInternet: 'U moet verbonden zijn met het internet om van regio te wisselen.'},
  brandproduct: {
    title: 'Titel',
    noInternet: 'U moet verbonden zijn met het internet om van titel te wisselen.',
    confirmationAlert: {
      title: 'Van titel wisselen',
      message:
        'U staat op het punt over te stappen op de titel {{brandproduct}}. U wordt dan uitgelogd en alle gedownloade publicaties worden verwijderd.',
      confirm: 'Doorgaan',
      cancel: 'Annuleren',
    },
    errorAlert: {title: 'Fout', message: 'Er ging iets mis bij het kiezen van de titel {{brandproduct}}.', dismiss: 'Ok'},
    downloadInProgressAlert: {
      title: 'Fout',
      message: 'Er is een download bezig. Annuleer die of wacht tot hij klaar is voordat u van titel wisselt.',
      dismiss: 'Ok',
    },
  },
}
