/*
 * Gives the Italian wording for notices that can interrupt the reader: a required update, lost
 * connection, lack of space, failed downloads, a change of environment or a new window. italian.ts
 * spreads these keys at the top level of the language, so they share one namespace with the other
 * groups there.
 */
import type {noticesTexts as english} from '#/i18n/texts/en/notices'
import type {Translated} from '#/i18n/texts/translated'

/**
 * noInternet is a plain string, while noInternetDownload is an object with a title and content, so
 * they are read differently. appUpdate.link is chosen by platform. noFilesKept concerns a browser
 * that does not store files, which is a different problem from notEnoughSpace, where freeing space
 * helps.
 */
export const noticesTexts: Translated<typeof english> = {
  appUpdate: {
    title: "L'app deve essere aggiornata",
    content: "Installa l'ultimo aggiornamento per far funzionare l'app al meglio.",
    link: {android: 'Aggiornamento su Google Play', ios: 'Aggiornamento su App Store', kindle: 'Aggiornamento su Amazon Store'},
    cancel: 'Annulla',
  },
  noInternet: 'Sei offline. Riconnettiti a internet e riprova.',
  noInternetDownload: {title: 'Niente internet', content: 'Per avviare un download devi essere connesso a internet'},
  notEnoughSpace: {title: 'Spazio insufficiente', content: 'Libera spazio sul tuo dispositivo.'},
  noFilesKept: {
    title: 'Qui non è possibile conservare le edizioni',
    content:
      "Questo browser non salva file, come accade di solito nelle finestre private. Apri l'app in una finestra normale o in un altro browser.",
  },
  multipleDownloads: {title: 'Download multipli', content: 'Attendi il completamento di tutte le edizioni in coda.'},
  openSession: {
    envSwitch: {
      title: 'Cambio di ambiente',
      content: 'Stai passando a un nuovo ambiente: tutti i contenuti scaricati in precedenza saranno rimossi',
    },
    error: {
      title: 'Errore di apertura della sessione',
      content: "È la prima volta che l'app si apre, quindi non è possibile continuare",
    },
  },
  singlePageDownload: {
    error: {title: 'Errore', description: 'Si è verificato un errore durante il download di questo articolo. Riprova più tardi.'},
  },
  newWindow: {
    title: 'Aprire una nuova finestra?',
    content: 'La pagina richiesta si apre in una finestra a parte.',
    open: 'Apri',
    cancel: 'Annulla',
  },
  loading: 'Caricamento',
  copiedToClipboard: 'Copiato negli appunti',
  inAppMessages: {close: 'Chiudi'},
}
