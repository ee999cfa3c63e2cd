/*
 * Supplies the Dutch wording for the list of all newspapers and for deleting downloaded ones.
 */
import type {archiveTexts as english} from '#/i18n/texts/en/archive'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The counting forms change meaning as well as number: 0 gives the status "0 kranten
 * geselecteerd", 1 gives the command "Verwijder 1 krant" and 3 gives "Verwijder 3 kranten". The
 * name current means space to be freed in message, but space in use in memory.
 */
export const archiveTexts: Translated<typeof english> = {
  archive: {
    nav: {
      title: 'Alle kranten',
      deleteTitle: '',
      buttons: {
        back: 'Kiosk',
        delete: {label: 'Bewerken', cancel: 'Annuleren', selectAll: 'Alles selecteren', deselectAll: 'Alles deselecteren'},
      },
    },
    categories: {
      recent: 'Krant',
      supplements: 'Bijlagen',
      downloaded: 'Gedownload',
      hors_series: 'Extra',
      magazines: 'Magazines',
    },
    deleteButton: {
      counting: {zero: '{{count}} kranten geselecteerd', one: 'Verwijder {{count}} krant', other: 'Verwijder {{count}} kranten'},
      confirm: 'Verwijderen',
      message: 'Hiermee maakt u {{current}} vrij op uw apparaat',
      deleteInstruction: 'Selecteer de gedownloade kranten die u wilt verwijderen',
      general: 'Selectie verwijderen',
      memory: '{{current}} van de beschikbare {{total}} in gebruik',
      cancel: 'Annuleren',
    },
    other: 'Overige',
  },
}
