/*
 * Italian wording for short captions around downloads, page positions and moving between items.
 */
import type {captionsTexts as english} from '#/i18n/texts/en/captions'
import type {Translated} from '#/i18n/texts/translated'

/**
 * page is for one page and pages for a spread: with 4, 5 and 32, pages reads 'Pagine 4 e 5 di 32'.
 * The name in next and previous follows a colon, so it needs no article or agreement.
 */
export const captionsTexts: Translated<typeof english> = {
  captions: {
    download: 'Scarica',
    downloading: 'Download in corso: {{name}}',
    update: 'Aggiorna',
    cancelDownload: 'Annulla il download',
    signedIn: 'Accesso effettuato',
    clearSearch: 'Cancella la ricerca',
    tryAgain: 'Riprova',
    pagesMissing: 'Mancano alcune pagine',
    editionFetchedAgain:
      'Alcune pagine di questa edizione non sono più su questo dispositivo. L’edizione viene scaricata di nuovo.',
    noEditions: 'Qui non ci sono ancora edizioni',
    page: 'Pagina {{currentPageNumber}} di {{numberOfPages}}',
    pages: 'Pagine {{leftPageNb}} e {{rightPageNb}} di {{numberOfPages}}',
    next: 'Successivo: {{name}}',
    previous: 'Precedente: {{name}}',
    pictures: 'Immagini',
    printedPages: 'Pagine stampate',
    playbackSpeed: 'Velocità di riproduzione',
  },
}
