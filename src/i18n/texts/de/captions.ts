import type {captionsTexts as english} from '#/i18n/texts/en/captions'
import type {TextsIn} from '#/i18n/texts/translated'

export const captionsTexts: TextsIn<'de', typeof english> = {
  captions: {
    download: 'Herunterladen',
    update: 'Aktualisieren',
    cancelDownload: 'Download abbrechen',
    noEditions: 'Hier sind noch keine Ausgaben',
    page: 'Seite {{currentPageNumber}} von {{numberOfPages}}',
    pages: 'Seiten {{leftPageNb}} und {{rightPageNb}} von {{numberOfPages}}',
  },
}
