/*
 * Holds the German texts for article search and for the bookmark list, including their error
 * messages. The two branches are independent: both have `userNotLoggedIn`, `noArticleFound` and
 * `fetchingError`, but with wording suited to their own screen, so a caller must go through the
 * right branch.
 */
import type {searchAndBookmarksTexts as english} from '#/i18n/texts/en/search-and-bookmarks'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Several search errors contain `\n`, which puts the advice on a line of its own below the
 * problem. In `bookmarkCenter.error`, `userNotLoggedIn` is about viewing saved articles and
 * `needToBeLoggedIn` about saving one. `subscriptionNotSupported` and `subscriptionDoesNotSupport`
 * hold the same sentence under two keys, so edit them together. `articleFrom` ends in a
 * preposition and needs something placed after it.
 */
export const searchAndBookmarksTexts: Translated<typeof english> = {
  search: {
    nav: {
      title: 'Suche',
      buttons: {search: {label: 'Suchen', aLabel: 'Artikel suchen'}, close: {label: 'Schließen', aLabel: 'Suche schließen'}},
    },
    inputPlaceHolder: 'Artikel suchen',
    firstResult: 'Erster Treffer: {{title}}',
    error: {
      userNotLoggedIn:
        'Für diesen Inhalt müssen Sie angemeldet sein. \nBitte melden Sie sich mit Ihrem Konto an, um den Artikel zu lesen.',
      noArticleFound: 'Zu Ihrer Suche gibt es keine Treffer. \nBitte versuchen Sie es mit einem anderen Suchbegriff.',
      fetchingError: 'Da ist etwas schiefgelaufen. Bitte versuchen Sie es später erneut.',
      noInternet: 'Sie sind nicht mit dem Internet verbunden. \nBitte verbinden Sie sich, um nach Artikeln zu suchen.',
    },
  },
  bookmarkCenter: {
    nav: {title: 'Lesezeichen'},
    error: {
      title: 'Fehler',
      popupTitle: 'Fehler',
      userNotLoggedIn:
        'Sie sind nicht angemeldet. Bitte melden Sie sich mit Ihrem Konto an, um Ihre gespeicherten Artikel zu sehen.',
      login: 'Anmelden',
      noArticleFound:
        'Sie haben noch keine Artikel gespeichert. Tippen Sie in einem Artikel auf das Lesezeichen, dann finden Sie ihn hier wieder.',
      fetchingError: 'Da ist etwas schiefgelaufen. Ihre Lesezeichen konnten nicht geladen werden.',
      needToBeLoggedIn: 'Um Artikel zu speichern, müssen Sie angemeldet sein.',
      pleaseLogInAgain: 'Da ist etwas schiefgelaufen. Bitte melden Sie sich erneut an.',
      noPermission: 'Dazu sind Sie nicht berechtigt.',
      subscriptionNotSupported: 'Ihr Abonnement (Apple/Google) unterstützt keine Lesezeichen',
      bookmarkNoLongerExists: 'Dieses Lesezeichen gibt es nicht mehr.',
      tryAgain: 'Da ist etwas schiefgelaufen. Bitte versuchen Sie es noch einmal.',
      subscriptionDoesNotSupport: 'Ihr Abonnement (Apple/Google) unterstützt keine Lesezeichen',
    },
    notification: {
      articleDeletionSucceeded: 'Der Artikel wurde aus Ihren Lesezeichen entfernt.',
      articleDeletionFailed: 'Da ist etwas schiefgelaufen. Bitte versuchen Sie es später erneut.',
    },
    articleFrom: 'Artikel vom',
  },
}
