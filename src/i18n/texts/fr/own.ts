import type {Translations} from '#/i18n/translations'

/** Keys that the English table lacks. */
export const ownTexts: Translations = {
  chooseRegion: {title: 'Choisissez votre région', continue: 'Continuer'},
  modals: {mediaPlayer: {fallbackTitle: "Article paru dans l'édition du {{publicationDate}}"}},
}
