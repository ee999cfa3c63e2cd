import type {Translations} from '#/i18n/translations'

/** French texts without an English counterpart. */
export const ownTexts: Translations = {
  chooseRegion: {title: 'Choisissez votre région', continue: 'Continuer'},
  modals: {mediaPlayer: {fallbackTitle: "Article paru dans l'édition du {{publicationDate}}"}},
}
