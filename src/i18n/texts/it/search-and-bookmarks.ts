/*
 * Supplies the Italian wording for article search and for the list of saved articles, including
 * what the reader sees when either of them fails or finds nothing.
 */
import type {searchAndBookmarksTexts as english} from '#/i18n/texts/en/search-and-bookmarks'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Both search.error and bookmarkCenter.error have userNotLoggedIn, noArticleFound and
 * fetchingError, with different sentences, so a lookup needs the whole path. Three search errors
 * contain \n to put the advice on a second line. The keys subscriptionNotSupported and
 * subscriptionDoesNotSupport share one wording; change them together. The articleFrom text has no
 * placeholder and ends in "del", so the date has to be joined on by the code that shows it,
 * whereas firstResult takes its title inside the sentence.
 */
export const searchAndBookmarksTexts: Translated<typeof english> = {
  search: {
    nav: {
      title: 'Ricerca',
      buttons: {search: {label: 'Cerca', aLabel: 'Cerca articoli'}, close: {label: 'Chiudi', aLabel: 'Esci dalla ricerca'}},
    },
    inputPlaceHolder: 'Cerca un articolo',
    firstResult: 'Primo risultato: {{title}}',
    error: {
      userNotLoggedIn:
        "Per accedere a questo contenuto devi effettuare l'accesso. \nAccedi con il tuo account per leggere l'articolo.",
      noArticleFound: "Nessun risultato corrisponde alla tua ricerca. \nRiprova con un'altra parola chiave.",
      fetchingError: 'Qualcosa è andato storto. Riprova più tardi.',
      noInternet: 'Non sei connesso a internet. \nConnettiti a internet per cercare articoli.',
    },
  },
  bookmarkCenter: {
    nav: {title: 'Segnalibri'},
    error: {
      title: 'Errore',
      popupTitle: 'Errore',
      userNotLoggedIn: "Non hai effettuato l'accesso. Accedi con il tuo account per vedere gli articoli salvati.",
      login: 'Accedi',
      noArticleFound: "Non hai ancora articoli salvati. Tocca l'icona del segnalibro in un articolo per ritrovarlo qui.",
      fetchingError: 'Qualcosa è andato storto. Non è stato possibile recuperare i segnalibri.',
      needToBeLoggedIn: "Per salvare articoli devi effettuare l'accesso.",
      pleaseLogInAgain: 'Qualcosa è andato storto. Accedi di nuovo.',
      noPermission: "Non hai l'autorizzazione per questa operazione.",
      subscriptionNotSupported: 'Il tuo abbonamento (Apple/Google) non supporta i segnalibri',
      bookmarkNoLongerExists: 'Questo segnalibro non esiste più.',
      tryAgain: 'Qualcosa è andato storto. Riprova.',
      subscriptionDoesNotSupport: 'Il tuo abbonamento (Apple/Google) non supporta i segnalibri',
    },
    notification: {
      articleDeletionSucceeded: "L'articolo è stato rimosso dai segnalibri.",
      articleDeletionFailed: 'Qualcosa è andato storto. Riprova più tardi.',
    },
    articleFrom: 'Articolo del',
  },
}
