import type {Translations} from '#/i18n/translations'

/** Italian texts without an English counterpart. */
export const ownTexts: Translations = {
  modals: {mediaPlayer: {fallbackTitle: "Articolo pubblicato nell'edizione del {{publicationDate}}"}},
}
