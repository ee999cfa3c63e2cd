import type {Translations} from '#/i18n/translations'

/** Keys that don't exist in the English texts. */
export const ownTexts: Translations = {
  chooseRegion: {title: 'Choisissez votre région', continue: 'Continuer'},
  modals: {mediaPlayer: {fallbackTitle: "Article paru dans l'édition du {{publicationDate}}"}},
}
