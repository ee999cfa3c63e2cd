/*
 * Carries the French wording for article search and for the list of saved articles. Both areas
 * have an error group that separates being signed out, finding nothing and failing to fetch, so
 * the reader is told what to do next in each case. The keys follow the English texts, which are
 * used here as a type only.
 */
import type {searchAndBookmarksTexts as english} from '#/i18n/texts/en/search-and-bookmarks'
import type {Translated} from '#/i18n/texts/translated'

/**
 * A search message with '\n' breaks after the statement of the problem, so the advice starts on
 * its own line. subscriptionNotSupported and subscriptionDoesNotSupport are two keys with one
 * sentence; edit them together or the same situation gets two wordings. articleFrom stops at 'du',
 * which needs a masculine noun or a date after it, so it cannot stand alone.
 */
export const searchAndBookmarksTexts: Translated<typeof english> = {
  search: {
    nav: {
      title: 'Recherche',
      buttons: {
        search: {label: 'Rechercher', aLabel: 'Rechercher des articles'},
        close: {label: 'Fermer', aLabel: 'Quitter la recherche'},
      },
    },
    inputPlaceHolder: 'Rechercher un article',
    firstResult: 'Premier résultat : {{title}}',
    error: {
      userNotLoggedIn:
        "Vous devez être connecté pour accéder à ce contenu. \nConnectez-vous avec votre compte pour lire l'article.",
      noArticleFound: 'Aucun résultat ne correspond à votre recherche. \nRéessayez avec un autre mot-clé.',
      fetchingError: 'Une erreur est survenue. Veuillez réessayer plus tard.',
      noInternet: "Vous n'êtes pas connecté à Internet. \nConnectez-vous à Internet pour rechercher des articles.",
    },
  },
  bookmarkCenter: {
    nav: {title: 'Favoris'},
    error: {
      title: 'Erreur',
      popupTitle: 'Erreur',
      userNotLoggedIn: "Vous n'êtes pas connecté. Connectez-vous avec votre compte pour accéder à vos articles enregistrés.",
      login: 'Se connecter',
      noArticleFound:
        "Vous n'avez pas encore d'articles enregistrés. Touchez l'icône des favoris dans un article pour le retrouver ici.",
      fetchingError: "Une erreur est survenue. Vos favoris n'ont pas pu être récupérés.",
      needToBeLoggedIn: 'Vous devez être connecté pour enregistrer des articles.',
      pleaseLogInAgain: 'Une erreur est survenue. Veuillez vous reconnecter.',
      noPermission: "Vous n'êtes pas autorisé à faire cela.",
      subscriptionNotSupported: "Votre abonnement (Apple/Google) ne permet pas d'utiliser les favoris",
      bookmarkNoLongerExists: "Ce favori n'existe plus.",
      tryAgain: 'Une erreur est survenue. Veuillez réessayer.',
      subscriptionDoesNotSupport: "Votre abonnement (Apple/Google) ne permet pas d'utiliser les favoris",
    },
    notification: {
      articleDeletionSucceeded: "L'article a été retiré de vos favoris.",
      articleDeletionFailed: 'Une erreur est survenue. Veuillez réessayer plus tard.',
    },
    articleFrom: 'Article du',
  },
}
