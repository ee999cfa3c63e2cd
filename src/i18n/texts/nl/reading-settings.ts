/*
 * Holds the Dutch texts of the reading settings: the display, automatic downloads and the
 * newspapers kept on the device. The table is plain data, and a text is found by the path of its
 * keys, such as `display.content.textSize.title` within this table. The English table is imported
 * only as a type, so it isn't loaded from here at run time and serves just to fix the set of keys.
 * A key that is added, renamed or removed there stops this table from compiling until it follows.
 */
import type {readingSettingsTexts as english} from '#/i18n/texts/en/reading-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The type compares keys, not wording, so a misspelt `{{memory}}` or `{{count}}` still compiles;
 * placeholders must keep the names that callers pass. Groups with `zero`, `one` and `other` are
 * plural forms chosen by `count`: with `count` 1 and `memory` '2 MB', `edition` reads 'Huidig
 * opslaggebruik: 2 MB (1 publicatie)'. `quickFox` is a Dutch pangram, so a literal translation of
 * another language's sentence would no longer show the whole alphabet.
 */
export const readingSettingsTexts: Translated<typeof english> = {
  display: {
    title: 'Weergave',
    content: {
      textSize: {title: 'Tekstgrootte', description: ''},
      preview: 'Voorbeeld',
      dragSlider: 'Sleep de schuifknop om de lettergrootte in de app te wijzigen.',
      quickFox: "Voorbeeld - Pa's wijze lynx bezag vroom het fikse aquaduct.",
      landscapeReading: {
        title: 'Liggend lezen',
        description:
          'Als u de papieren versie liggend leest, kunt u kiezen tussen één pagina op volle breedte en een dubbele pagina.',
        singlePage: 'Enkele pagina',
        dualPage: 'Dubbele pagina',
      },
      preferredReadingFormat: {
        title: 'Weergave',
        description: 'Kies het leesformaat van uw voorkeur. Het geldt voor inhoud die in beide formaten beschikbaar is.',
        replica: {title: 'Papieren versie'},
        nextgen: {title: 'Digitale versie'},
        htmlBundle: {title: 'Digital Paper'},
      },
      preferredTheme: {title: 'Kies een thema', theme: {system: 'Systeem', light: 'Licht', dark: 'Donker'}},
      doubleTapToClose: {
        title: 'Dubbeltik om te sluiten',
        description: 'Dubbeltik om het lezen snel af te sluiten en terug te gaan naar het vorige scherm.',
      },
    },
  },
  automaticDownload: {
    title: 'Auto-download',
    content: {
      enable: 'Automatisch downloaden',
      description: 'Download kranten automatisch zodra ze beschikbaar zijn.',
      mobileDataEnabled: 'Mobiele data (3G, 4G, 5G)',
      mobileDataDescription: 'Gebruik mobiele data om kranten automatisch te downloaden.',
      toggleEnabled: "Uw apparaat moet 's nachts verbonden zijn met het internet om uw kranten goed te kunnen downloaden.",
      faqContent: 'FAQ',
    },
  },
  editions: {
    content: {
      deleteAll: 'Alle kranten verwijderen',
      deletePopup: {
        title: 'Alle kranten verwijderen?',
        content: 'Verwijderde kranten kunt u opnieuw downloaden onder Alle kranten.',
      },
      duration: {
        day: {zero: '{{count}} dagen', one: '{{count}} dag', other: '{{count}} dagen'},
        week: {zero: '{{count}} weken', one: '{{count}} week', other: '{{count}} weken'},
        month: {zero: '{{count}} maanden', one: '{{count}} maand', other: '{{count}} maanden'},
        year: {zero: '{{count}} jaren', one: '{{count}} jaar', other: '{{count}} jaren'},
      },
      keepEditions: 'Oude kranten bewaren:',
      edition: {
        zero: 'Huidig opslaggebruik: {{memory}} ({{count}} publicaties)',
        one: 'Huidig opslaggebruik: {{memory}} ({{count}} publicatie)',
        other: 'Huidig opslaggebruik: {{memory}} ({{count}} publicaties)',
      },
      readingBehaviour: {
        title: 'Bij terugkeer naar de krant:',
        readWhereLeftOff: 'Terug naar uw vorige artikel',
        firstPage: 'Naar de voorpagina',
      },
    },
    title: 'Kranten beheren',
  },
}
