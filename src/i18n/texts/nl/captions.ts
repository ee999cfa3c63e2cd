/*
 * Supplies short Dutch captions for downloads, page positions and navigation between items.
 */
import type {captionsTexts as english} from '#/i18n/texts/en/captions'
import type {Translated} from '#/i18n/texts/translated'

/**
 * A single page 5 of 32 reads "Pagina 5 van 32", a spread "Pagina's 4 en 5 van 32". The two
 * templates use different placeholder names, so swapping one for the other would leave the page
 * numbers unfilled.
 */
export const captionsTexts: Translated<typeof english> = {
  captions: {
    download: 'Downloaden',
    downloading: '{{name}} wordt gedownload',
    update: 'Bijwerken',
    cancelDownload: 'Download annuleren',
    signedIn: 'Ingelogd',
    clearSearch: 'Zoekopdracht wissen',
    tryAgain: 'Opnieuw proberen',
    pagesMissing: 'Er ontbreken pagina’s',
    editionFetchedAgain: 'Sommige pagina’s van deze editie staan niet meer op dit apparaat. De editie wordt opnieuw gedownload.',
    noEditions: 'Hier zijn nog geen kranten',
    page: 'Pagina {{currentPageNumber}} van {{numberOfPages}}',
    pages: "Pagina's {{leftPageNb}} en {{rightPageNb}} van {{numberOfPages}}",
    next: 'Volgende: {{name}}',
    previous: 'Vorige: {{name}}',
    pictures: 'Afbeeldingen',
    printedPages: "Gedrukte pagina's",
    playbackSpeed: 'Afspeelsnelheid',
  },
}
