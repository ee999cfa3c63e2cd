/*
 * Supplies the French wording for the list of all editions, its categories and the mode for
 * deleting downloads, with its shape typed from the English counterpart.
 */
import type {archiveTexts as english} from '#/i18n/texts/en/archive'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The zero form of counting states a selection and the others name the action: 0 reads "0
 * téléchargements sélectionnés", 1 "Supprimer 1 téléchargement", 3 "Supprimer 3 téléchargements".
 * {{current}} means space to be freed in message, but space in use in memory.
 */
export const archiveTexts: Translated<typeof english> = {
  archive: {
    nav: {
      title: 'Toutes les éditions',
      deleteTitle: '',
      buttons: {
        back: 'Accueil',
        delete: {label: 'Modifier', cancel: 'Annuler', selectAll: 'Tout sélectionner', deselectAll: 'Tout désélectionner'},
      },
    },
    categories: {
      recent: 'Récentes',
      supplements: 'Suppléments',
      downloaded: 'Téléchargées',
      hors_series: 'Hors-séries',
      magazines: 'Magazines',
    },
    deleteButton: {
      counting: {
        zero: '{{count}} téléchargements sélectionnés',
        one: 'Supprimer {{count}} téléchargement',
        other: 'Supprimer {{count}} téléchargements',
      },
      confirm: 'Supprimer',
      message: 'Vous libérerez {{current}} sur votre appareil',
      deleteInstruction: 'Sélectionnez les éditions téléchargées à supprimer',
      general: 'Supprimer la sélection',
      memory: '{{current}} utilisés sur {{total}}',
      cancel: 'Annuler',
    },
    other: 'Autres',
  },
}
