import type {Translations} from '#/i18n/translations'

/** Keys that don't exist in the English texts. */
export const ownTexts: Translations = {
  modals: {mediaPlayer: {fallbackTitle: "Articolo pubblicato nell'edizione del {{publicationDate}}"}},
}
