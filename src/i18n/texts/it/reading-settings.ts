/*
 * Supplies the Italian wording for text size, reading format, theme, automatic downloads and the
 * upkeep of stored editions. Most entries are fixed sentences, but the storage texts under
 * editions carry placeholders in double braces and come in several plural forms. The key structure
 * is checked at compile time against a type derived from the English table.
 */
import type {readingSettingsTexts as english} from '#/i18n/texts/en/reading-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Entries with zero, one and other hold one wording per quantity, and Italian needs the singular
 * just for one: with a count of 0 the day text reads "0 giorni", with 1 "1 giorno", with 7 "7
 * giorni". The edition forms also take memory, so "1,2 GB" and a count of 1 give "Uso corrente
 * della memoria: 1,2 GB (1 edizione)". Names inside the braces must stay untranslated, or they no
 * longer match the values passed in. The quickFox sentence is an Italian pangram, not a
 * translation: it uses all 26 letters, so a literal rendering would lose its point as a type
 * sample.
 */
export const readingSettingsTexts: Translated<typeof english> = {
  display: {
    title: 'Visualizzazione',
    content: {
      textSize: {title: 'Dimensione del testo', description: ''},
      preview: 'Anteprima',
      dragSlider: "Trascina il cursore per cambiare la dimensione del testo nell'app.",
      quickFox: 'Anteprima - Quel vituperabile xenofobo zelante assaggia il whisky ed esclama: alleluja!',
      landscapeReading: {
        title: 'Lettura in orizzontale',
        description:
          'Quando leggi la versione stampata in orizzontale, puoi scegliere tra una pagina a tutta larghezza e una doppia pagina.',
        singlePage: 'Pagina singola',
        dualPage: 'Doppia pagina',
      },
      preferredReadingFormat: {
        title: 'Vista',
        description: 'Scegli il formato di lettura preferito. Vale per i contenuti disponibili in entrambi i formati.',
        replica: {title: 'Versione stampata'},
        nextgen: {title: 'Versione digitale'},
        htmlBundle: {title: 'Digital Paper'},
      },
      preferredTheme: {title: 'Scegli il tema', theme: {system: 'Sistema', light: 'Chiaro', dark: 'Scuro'}},
      doubleTapToClose: {
        title: 'Doppio tocco per chiudere',
        description: 'Tocca due volte per chiudere la lettura e tornare alla schermata precedente.',
      },
    },
  },
  automaticDownload: {
    title: 'Download automatico',
    content: {
      enable: 'Download automatico',
      description: 'Scarica automaticamente le edizioni appena sono disponibili.',
      mobileDataEnabled: 'Dati mobili (3G, 4G, 5G)',
      mobileDataDescription: 'Usa i dati mobili per il download automatico delle edizioni.',
      toggleEnabled: 'Il dispositivo deve restare connesso a internet durante la notte per scaricare correttamente le edizioni.',
      faqContent: 'FAQ',
    },
  },
  editions: {
    content: {
      deleteAll: 'Rimuovi tutte le edizioni',
      deletePopup: {
        title: 'Rimuovere tutte le edizioni?',
        content: 'Puoi scaricare di nuovo le edizioni rimosse dal menu Tutte le edizioni.',
      },
      duration: {
        day: {zero: '{{count}} giorni', one: '{{count}} giorno', other: '{{count}} giorni'},
        week: {zero: '{{count}} settimane', one: '{{count}} settimana', other: '{{count}} settimane'},
        month: {zero: '{{count}} mesi', one: '{{count}} mese', other: '{{count}} mesi'},
        year: {zero: '{{count}} anni', one: '{{count}} anno', other: '{{count}} anni'},
      },
      keepEditions: 'Conserva le vecchie edizioni per:',
      edition: {
        zero: 'Uso corrente della memoria: {{memory}} ({{count}} edizioni)',
        one: 'Uso corrente della memoria: {{memory}} ({{count}} edizione)',
        other: 'Uso corrente della memoria: {{memory}} ({{count}} edizioni)',
      },
      readingBehaviour: {
        title: 'Al ritorno al giornale:',
        readWhereLeftOff: "Torna all'ultimo articolo letto",
        firstPage: 'Vai alla prima pagina',
      },
    },
    title: 'Gestisci edizioni',
  },
}
