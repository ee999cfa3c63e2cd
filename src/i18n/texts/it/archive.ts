/*
 * Italian wording for the list of editions, its categories and the mode in which downloads are
 * selected and removed.
 */
import type {archiveTexts as english} from '#/i18n/texts/en/archive'
import type {Translated} from '#/i18n/texts/translated'

/**
 * In counting, 3 gives 'Rimuovi 3 download', while the zero form only states that none are
 * selected. The name current has two meanings: space to be freed in message, space already used in
 * memory.
 */
export const archiveTexts: Translated<typeof english> = {
  archive: {
    nav: {
      title: 'Tutte le edizioni',
      deleteTitle: 'Seleziona',
      buttons: {
        back: 'Edicola',
        delete: {label: 'Modifica', cancel: 'Annulla', selectAll: 'Tutte', deselectAll: 'Nessuna'},
      },
    },
    categories: {
      recent: 'Recenti',
      supplements: 'Supplementi',
      downloaded: 'Scaricate',
      hors_series: 'Extra',
      magazines: 'Riviste',
    },
    deleteButton: {
      counting: {zero: '{{count}} download selezionati', one: 'Rimuovi {{count}} scarica', other: 'Rimuovi {{count}} download'},
      confirm: 'Rimuovi',
      message: 'In questo modo liberi {{current}} sul tuo dispositivo',
      deleteInstruction: 'Seleziona le edizioni scaricate da rimuovere',
      general: 'Elimina selezione',
      memory: '{{current}} su {{total}} usato',
      cancel: 'Annulla',
    },
    other: 'Altro',
  },
}
