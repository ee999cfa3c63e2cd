/*
 * Supplies the French wording for the account, region and title settings, typed from the English
 * object of the same name. Both imports are type-only, so they vanish at run time and the English
 * strings are not loaded through here. The object is spread into the settings branch of the French
 * texts, which puts its keys, such as nav and region, beside those of the other settings groups.
 */
import type {accountSettingsTexts as english} from '#/i18n/texts/en/account-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Store wording is chosen by the keys android, ios and kindle; kindle repeats the ios sentence, so
 * an edit to one may be needed in both. The key 'apple-signin' must stay quoted, and be read with
 * brackets, because a hyphen can't stand in an identifier. The confirmation message tells readers
 * that changing title logs them out and removes downloaded publications, so it has to be kept in
 * step with what the change really does. {{brandproduct}} is the slot for the title's name in both
 * the confirmation and the error.
 */
export const accountSettingsTexts: Translated<typeof english> = {
  nav: {buttons: {back: {label: 'Retour', aLabel: "Retourner à l'accueil"}}, title: 'Réglages'},
  account: {
    title: 'Gérer le compte',
    content: {
      username: "Nom d'utilisateur :",
      logout: 'Se déconnecter',
      login: 'Se connecter',
      deleteWhenLoggedIn: 'Supprimer mon compte',
      deleteWhenLoggedOut: 'Gérer mon compte',
      cancelSubscription: 'Résilier mon abonnement',
      subscriptionType: "Type d'abonnement :",
      inAppSubscription: "abonnement via l'application",
      'apple-signin': 'Connecté avec Apple',
      manageInAppSubscription: {
        android: 'Gérez votre abonnement dans le play store. ',
        ios: "Gérez votre abonnement dans l'app store.",
        kindle: "Gérez votre abonnement dans l'app store.",
      },
      loginUser: {
        android:
          'Si vous êtes abonnés directement auprès de {{newspaperName}} , vous pouvez gérer votre abonnement sur notre site web. Si non, vous pouvez le gérer dans le play store.',
        ios: "Si vous êtes abonnés directement auprès de {{newspaperName}} , vous pouvez gérer votre abonnement sur notre site web. Si non, vous pouvez le gérer dans l'app store.",
        kindle:
          "Si vous êtes abonnés directement auprès de {{newspaperName}} , vous pouvez gérer votre abonnement sur notre site web. Si non, vous pouvez le gérer dans l'app store.",
      },
      signup: {anonymous: {prefix: 'Pas encore de compte ? ', link: "S'inscrire"}},
    },
    errors: {
      deleteAccount: {
        title: 'Erreur',
        content: 'Une erreur est survenue lors de la suppression de votre compte. Veuillez réessayer plus tard.',
      },
      manageAccount: {
        title: 'Error',
        content: 'Une erreur est survenue lors de la gestion de votre compte. Veuillez réessayer plus tard.',
      },
    },
  },
  region: {title: 'Région', noInternet: 'Vous devez être connecté à Internet pour changer de région.'},
  brandproduct: {
    title: 'Titre',
    noInternet: 'Vous devez être connecté à Internet pour changer de titre.',
    confirmationAlert: {
      title: 'Changer de titre',
      message:
        'Vous allez passer au titre {{brandproduct}}. Vous serez déconnecté et toutes les publications téléchargées seront supprimées.',
      confirm: 'Continuer',
      cancel: 'Annuler',
    },
    errorAlert: {title: 'Erreur', message: 'Une erreur est survenue lors du choix du titre {{brandproduct}}.', dismiss: 'Ok'},
    downloadInProgressAlert: {
      title: 'Erreur',
      message: "Un téléchargement est en cours. Annulez-le ou attendez qu'il se termine avant de changer de titre.",
      dismiss: 'Ok',
    },
  },
}
