import type {captionsTexts as english} from '#/i18n/texts/en/captions'
import type {TextsIn} from '#/i18n/texts/translated'

export const captionsTexts: TextsIn<'de', typeof english> = {
  captions: {
    download: 'Herunterladen',
    update: 'Aktualisieren',
    cancelDownload: 'Download abbrechen',
    editionFetchedAgain: 'Auf diesem Gerät fehlen Seiten dieser Ausgabe. Sie wird erneut heruntergeladen.',
    noEditions: 'Hier sind noch keine Ausgaben',
    page: 'Seite {{currentPageNumber}} von {{numberOfPages}}',
    pages: 'Seiten {{leftPageNb}} und {{rightPageNb}} von {{numberOfPages}}',
  },
}
