/*
 * Holds the German texts for the display, automatic download and edition storage settings. The
 * strings are static apart from `{{count}}` and `{{memory}}`, which the caller supplies when a
 * text is looked up. Quantities come as a set of `zero`, `one` and `other` forms, so the caller's
 * count decides which sentence is shown. The compile-time type ties the keys to the English group.
 */
import type {readingSettingsTexts as english} from '#/i18n/texts/en/reading-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * `quickFox` is a German pangram and not a translation: it shows the whole alphabet plus ä, ö, ü
 * and ß, so a replacement should cover the same letters for the font preview to stay useful.
 * `nextgen` and `htmlBundle` are separate format keys that share the name "Digital Paper". In
 * `duration`, the `one` form gives "1 Tag" for a count of 1, while `other` gives "3 Tage" for 3
 * and `zero` gives "0 Tage". The text in `deletePopup` quotes the name „Alle Ausgaben“, so it has
 * to follow if that name changes.
 */
export const readingSettingsTexts: Translated<typeof english> = {
  display: {
    title: 'Anzeige',
    content: {
      textSize: {title: 'Schriftgröße', description: ''},
      preview: 'Vorschau',
      dragSlider: 'Mit dem Schieberegler ändern Sie die Schriftgröße in der App.',
      quickFox: 'Vorschau – Zwölf Boxkämpfer jagen Viktor quer über den großen Sylter Deich.',
      landscapeReading: {
        title: 'Lesen im Querformat',
        description:
          'Wenn Sie die Print Ausgabe im Querformat lesen, können Sie wählen, ob Sie eine Seite in voller Breite oder eine Doppelseite sehen möchten.',
        singlePage: 'Einzelseite',
        dualPage: 'Doppelseite',
      },
      preferredReadingFormat: {
        title: 'Ansicht',
        description: 'Wählen Sie Ihr bevorzugtes Leseformat. Es gilt für Inhalte, die in beiden Formaten vorliegen.',
        replica: {title: 'Print Ausgabe'},
        nextgen: {title: 'Digital Paper'},
        htmlBundle: {title: 'Digital Paper'},
      },
      preferredTheme: {title: 'Design wählen', theme: {system: 'System', light: 'Hell', dark: 'Dunkel'}},
      doubleTapToClose: {
        title: 'Zum Schließen doppelt tippen',
        description: 'Tippen Sie doppelt, um die Leseansicht zu schließen und zum vorherigen Bildschirm zurückzukehren.',
      },
    },
  },
  automaticDownload: {
    title: 'Auto-Download',
    content: {
      enable: 'Automatischer Download',
      description: 'Neue Ausgaben automatisch herunterladen, sobald sie erschienen sind.',
      mobileDataEnabled: 'Mobile Daten (3G, 4G, 5G)',
      mobileDataDescription: 'Mobile Daten für den automatischen Download von Ausgaben verwenden.',
      toggleEnabled: 'Damit Ihre Ausgaben vollständig geladen werden, muss Ihr Gerät über Nacht mit dem Internet verbunden sein.',
      faqContent: 'FAQ',
    },
  },
  editions: {
    content: {
      deleteAll: 'Alle Ausgaben entfernen',
      deletePopup: {
        title: 'Alle Ausgaben entfernen?',
        content: 'Entfernte Ausgaben können Sie unter „Alle Ausgaben“ erneut herunterladen.',
      },
      duration: {
        day: {zero: '{{count}} Tage', one: '{{count}} Tag', other: '{{count}} Tage'},
        week: {zero: '{{count}} Wochen', one: '{{count}} Woche', other: '{{count}} Wochen'},
        month: {zero: '{{count}} Monate', one: '{{count}} Monat', other: '{{count}} Monate'},
        year: {zero: '{{count}} Jahre', one: '{{count}} Jahr', other: '{{count}} Jahre'},
      },
      keepEditions: 'Alte Ausgaben behalten:',
      edition: {
        zero: 'Aktuelle Speichernutzung: {{memory}} ({{count}} Ausgaben)',
        one: 'Aktuelle Speichernutzung: {{memory}} ({{count}} Ausgaben)',
        other: 'Aktuelle Speichernutzung: {{memory}} ({{count}} Ausgaben)',
      },
      readingBehaviour: {
        title: 'Bei Rückkehr zur Zeitung:',
        readWhereLeftOff: 'Zuletzt gelesenen Artikel öffnen',
        firstPage: 'Titelseite öffnen',
      },
    },
    title: 'Ausgaben verwalten',
  },
}
