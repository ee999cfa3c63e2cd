/*
 * Holds the Dutch texts for finding articles and for the list of saved ones, including the
 * messages for failed requests and missing rights. Both parts are plain data with the key
 * structure of the English table, which is needed only for type checking. Code refers to the keys,
 * so wording can change freely here while a key can change only together with the English one.
 */
import type {searchAndBookmarksTexts as english} from '#/i18n/texts/en/search-and-bookmarks'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The `\n` in the search errors is a real line break that separates the problem from the advice.
 * `subscriptionNotSupported` and `subscriptionDoesNotSupport` are separate keys with the same
 * sentence, so a change of wording has to be made in both. `{{title}}` must stay in `firstResult`,
 * or the result's title disappears from the text.
 */
export const searchAndBookmarksTexts: Translated<typeof english> = {
  search: {
    nav: {
      title: 'Zoeken',
      buttons: {search: {label: 'Zoeken', aLabel: 'Artikelen zoeken'}, close: {label: 'Sluiten', aLabel: 'Zoekscherm sluiten'}},
    },
    inputPlaceHolder: 'Zoek een artikel',
    firstResult: 'Eerste resultaat: {{title}}',
    error: {
      userNotLoggedIn: 'U moet ingelogd zijn om deze inhoud te bekijken. \nLog in met uw account om het artikel te lezen.',
      noArticleFound: 'Er zijn geen resultaten voor uw zoekopdracht. \nProbeer het met een ander trefwoord.',
      fetchingError: 'Er ging iets mis. Probeer het later opnieuw.',
      noInternet: 'U bent niet verbonden met het internet. \nMaak verbinding met het internet om artikelen te zoeken.',
    },
  },
  bookmarkCenter: {
    nav: {title: 'Bladwijzers'},
    error: {
      title: 'Fout',
      popupTitle: 'Fout',
      userNotLoggedIn: 'U bent niet ingelogd. Log in met uw account om uw bewaarde artikelen te zien.',
      login: 'Log in',
      noArticleFound: 'U hebt nog geen bewaarde artikelen. Tik in een artikel op de bladwijzer om het hier terug te vinden.',
      fetchingError: 'Er ging iets mis. Uw bladwijzers konden niet worden opgehaald.',
      needToBeLoggedIn: 'U moet ingelogd zijn om artikelen te bewaren.',
      pleaseLogInAgain: 'Er ging iets mis. Log opnieuw in.',
      noPermission: 'U hebt geen toestemming om dit te doen.',
      subscriptionNotSupported: 'Uw abonnement (Apple/Google) ondersteunt geen bladwijzers',
      bookmarkNoLongerExists: 'Deze bladwijzer bestaat niet meer.',
      tryAgain: 'Er ging iets mis. Probeer het opnieuw.',
      subscriptionDoesNotSupport: 'Uw abonnement (Apple/Google) ondersteunt geen bladwijzers',
    },
    notification: {
      articleDeletionSucceeded: 'Dit artikel is uit uw bladwijzers verwijderd.',
      articleDeletionFailed: 'Er ging iets mis. Probeer het later opnieuw.',
    },
    articleFrom: 'Artikel van',
  },
}
