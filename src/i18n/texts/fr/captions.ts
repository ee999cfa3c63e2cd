/*
 * Supplies short French captions for downloads, page positions, search and playback, grouped under
 * the single key captions so that they can't clash with other groups when spread together.
 */
import type {captionsTexts as english} from '#/i18n/texts/en/captions'
import type {Translated} from '#/i18n/texts/translated'

/**
 * A single page and a spread have separate texts: "Page 3 sur 24" against "Pages 4 et 5 sur 24".
 * French puts a space before a colon, so the one in "Suivant : {{name}}" belongs to the text.
 */
export const captionsTexts: Translated<typeof english> = {
  captions: {
    download: 'Télécharger',
    downloading: 'Téléchargement en cours : {{name}}',
    update: 'Mettre à jour',
    cancelDownload: 'Annuler le téléchargement',
    signedIn: 'Vous êtes connecté',
    clearSearch: 'Effacer la recherche',
    tryAgain: 'Réessayer',
    pagesMissing: 'Des pages manquent',
    editionFetchedAgain: 'Certaines pages de cette édition ne sont plus sur cet appareil. Elle est téléchargée à nouveau.',
    noEditions: 'Aucune édition pour le moment',
    page: 'Page {{currentPageNumber}} sur {{numberOfPages}}',
    pages: 'Pages {{leftPageNb}} et {{rightPageNb}} sur {{numberOfPages}}',
    next: 'Suivant : {{name}}',
    previous: 'Précédent : {{name}}',
    pictures: 'Images',
    printedPages: 'Pages imprimées',
    playbackSpeed: 'Vitesse de lecture',
  },
}
