/**
 * Supplies the English wording for display options, automatic downloads and the storage of
 * editions. Counted texts come as a group of zero, one and other, which differ in the noun while
 * {{count}} carries the number: 1 day takes "one" and reads "1 day", 3 takes "other" and reads "3
 * days", and 0 reads "0 days". The edition group has a second slot, so a count of 1 with memory
 * "120 MB" gives "Current storage usage: 120 MB (1 edition)". The format keys differ from what
 * readers see: replica is shown as "Print Version", nextgen as "Digital Version" and htmlBundle as
 * "Digital Paper".
 */
export const readingSettingsTexts = {
  display: {
    title: 'Display',
    content: {
      textSize: {
        title: 'Text size',
        description: '',
      },
      preview: 'Preview',
      dragSlider: 'Drag the slider below to change the font size within the app.',
      quickFox: 'Preview - The quick brown fox jumps over the lazy dog.',
      landscapeReading: {
        title: 'Landscape Reading',
        description:
          'When reading the Print Version in landscape mode you can choose if you want to see 1 page at full page-width or a double page.',
        singlePage: 'Single page view',
        dualPage: 'Dual page view',
      },
      preferredReadingFormat: {
        title: 'View',
        description:
          'You can choose a preferred reading format which will be taken into account for content available in both formats.',
        replica: {
          title: 'Print Version',
        },
        nextgen: {
          title: 'Digital Version',
        },
        htmlBundle: {
          title: 'Digital Paper',
        },
      },
      preferredTheme: {
        title: 'Choose theme',
        theme: {
          system: 'System',
          light: 'Light',
          dark: 'Dark',
        },
      },
      doubleTapToClose: {
        title: 'Double tap to close',
        description: 'Double-tap to quickly close your reading view and return to the previous screen.',
      },
    },
  },
  automaticDownload: {
    title: 'Automatic download',
    content: {
      enable: 'Automatic download',
      description: 'Allow editions to be downloaded automatically when available.',
      mobileDataEnabled: 'Mobile data (3G, 4G, 5G)',
      mobileDataDescription: 'Allow the use of mobile data for automatic download of editions.',
      toggleEnabled:
        'Your device will need to be connected to the internet overnight to ensure your editions download correctly.',
      faqContent: 'FAQ',
    },
  },
  editions: {
    content: {
      deleteAll: 'Remove all editions',
      deletePopup: {
        title: 'Remove all editions?',
        content: 'Removed editions can be redownloaded in the All editions menu.',
      },
      duration: {
        day: {
          zero: '{{count}} days',
          one: '{{count}} day',
          other: '{{count}} days',
        },
        week: {
          zero: '{{count}} weeks',
          one: '{{count}} week',
          other: '{{count}} weeks',
        },
        month: {
          zero: '{{count}} months',
          one: '{{count}} month',
          other: '{{count}} months',
        },
        year: {
          zero: '{{count}} years',
          one: '{{count}} year',
          other: '{{count}} years',
        },
      },
      keepEditions: 'Keep old editions for:',
      edition: {
        zero: 'Current storage usage: {{memory}} ({{count}} editions)',
        one: 'Current storage usage: {{memory}} ({{count}} edition)',
        other: 'Current storage usage: {{memory}} ({{count}} editions)',
      },
      readingBehaviour: {
        title: 'When returning to newspaper:',
        readWhereLeftOff: 'Go back to your previous article',
        firstPage: 'Go to the front page',
      },
    },
    title: 'Manage editions',
  },
}
