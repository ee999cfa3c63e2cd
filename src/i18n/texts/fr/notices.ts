/*
 * Supplies the French wording for notices that can appear across the app, such as updates, lost
 * connection, lack of space, session errors and new windows. Unlike the settings groups, these
 * keys land at the top level of the French texts, so each must be unique among the groups spread
 * there.
 */
import type {noticesTexts as english} from '#/i18n/texts/en/notices'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The root noInternet is a plain string, while noInternetDownload is an object with title and
 * content, so the two can't be read in the same way. The store link is keyed by android, ios and
 * kindle, each with its own store name. The envSwitch text says that all downloaded content will
 * be deleted, a statement that must stay true to what switching does. newWindow has texts for both
 * answers, open and cancel.
 */
export const noticesTexts: Translated<typeof english> = {
  appUpdate: {
    title: 'Votre application doit être mise à jour',
    content: 'Installez la dernière version pour que votre application fonctionne au mieux.',
    link: {
      android: 'Mise à jour dans Google Play',
      ios: "Mise à jour dans l'App Store",
      kindle: "Mise à jour dans l'Amazon Store",
    },
    cancel: 'Annuler',
  },
  noInternet: 'Vous êtes hors ligne. Reconnectez-vous à Internet et réessayez.',
  noInternetDownload: {title: "Pas d'Internet", content: 'Vous devez être connecté à Internet pour lancer un téléchargement.'},
  notEnoughSpace: {title: 'Espace insuffisant', content: "Veuillez libérer de l'espace sur votre appareil."},
  noFilesKept: {
    title: 'Impossible de conserver les éditions ici',
    content:
      "Ce navigateur n'enregistre aucun fichier, comme souvent dans une fenêtre privée. Ouvrez l'application dans une fenêtre normale ou dans un autre navigateur.",
  },
  multipleDownloads: {
    title: 'Téléchargements multiples',
    content: 'Veuillez attendre la fin du téléchargement de toutes les éditions en attente.',
  },
  openSession: {
    envSwitch: {
      title: "Changement d'environnement",
      content: 'Vous passez à un nouvel environnement : tous les contenus déjà téléchargés seront supprimés.',
    },
    error: {
      title: "Erreur d'ouverture de session",
      content: "C'est la première ouverture de l'application : impossible de continuer.",
    },
  },
  singlePageDownload: {
    error: {
      title: 'Erreur',
      description: 'Une erreur est survenue lors du téléchargement de cet article. Veuillez réessayer plus tard.',
    },
  },
  newWindow: {
    title: 'Ouvrir une nouvelle fenêtre ?',
    content: "La page demandée s'ouvre dans sa propre fenêtre.",
    open: 'Ouvrir',
    cancel: 'Annuler',
  },
  loading: 'Chargement',
  copiedToClipboard: 'Copié dans le presse-papiers',
  inAppMessages: {close: 'Fermer'},
}
