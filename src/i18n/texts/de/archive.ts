import type {archiveTexts as english} from '#/i18n/texts/en/archive'
import type {Translated} from '#/i18n/texts/translated'

export const archiveTexts: Translated<typeof english> = {
  archive: {
    nav: {
      title: 'Alle Ausgaben',
      deleteTitle: 'Auswahl',
      buttons: {
        back: 'Home',
        delete: {label: 'Bearbeiten', cancel: 'Abbrechen', selectAll: 'Alle wählen', deselectAll: 'Keine wählen'},
      },
    },
    categories: {recent: 'Aktuell', supplements: 'Beilagen', downloaded: 'Geladen', hors_series: 'Extras', magazines: 'Magazine'},
    deleteButton: {
      counting: {
        zero: '{{count}} Downloads ausgewählt',
        one: '{{count}} Download entfernen',
        other: '{{count}} Downloads entfernen',
      },
      confirm: 'Entfernen',
      message: 'Dadurch werden {{current}} auf Ihrem Gerät frei.',
      deleteInstruction: 'Wählen Sie heruntergeladene Ausgaben zum Entfernen',
      general: 'Auswahl löschen',
      memory: '{{current}} von {{total}} belegt',
      cancel: 'Abbrechen',
    },
    other: 'Weitere',
  },
}
