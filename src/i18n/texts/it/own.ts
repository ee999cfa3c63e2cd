import type {Translations} from '#/i18n/translations'

/** Keys that the English table lacks. */
export const ownTexts: Translations = {
  modals: {mediaPlayer: {fallbackTitle: "Articolo pubblicato nell'edizione del {{publicationDate}}"}},
}
