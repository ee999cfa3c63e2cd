import type {captionsTexts as english} from '#/i18n/texts/en/captions'
import type {Translated} from '#/i18n/texts/translated'

export const captionsTexts: Translated<typeof english> = {
  captions: {
    download: 'Herunterladen',
    downloading: '{{name}} wird heruntergeladen',
    update: 'Aktualisieren',
    cancelDownload: 'Download abbrechen',
    signedIn: 'Angemeldet',
    clearSearch: 'Suche leeren',
    tryAgain: 'Erneut versuchen',
    pagesMissing: 'Es fehlen Seiten',
    editionFetchedAgain: 'Einige Seiten dieser Ausgabe sind nicht mehr auf diesem Gerät. Sie wird erneut heruntergeladen.',
    noEditions: 'Hier sind noch keine Ausgaben',
    page: 'Seite {{currentPageNumber}} von {{numberOfPages}}',
    pages: 'Seiten {{leftPageNb}} und {{rightPageNb}} von {{numberOfPages}}',
    next: 'Weiter: {{name}}',
    previous: 'Zurück: {{name}}',
    pictures: 'Bilder',
    printedPages: 'Gedruckte Seiten',
    playbackSpeed: 'Wiedergabetempo',
  },
}
