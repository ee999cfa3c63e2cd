/*
 * Holds the German texts for embedded web pages, for web apps stored on the device and for the
 * "Mehr" entry. Its keys follow the English group through a type that disappears at run time.
 */
import type {webContentTexts as english} from '#/i18n/texts/en/web-content'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The two pop-ups carry an `action` label for their button, while `waitPage` has just a title and
 * content. The last `title` is a plain string at the top level, so it shares its namespace with
 * the other groups once they are merged.
 */
export const webContentTexts: Translated<typeof english> = {
  externalWebContent: {
    error: {
      content: 'Ein Fehler ist aufgetreten. Bitte versuchen Sie es erneut.',
      title: 'Da hat leider etwas nicht funktioniert.',
    },
    noInternet: {
      title: 'Kein Internet',
      content: 'Sie sind offline. Bitte stellen Sie die Internetverbindung wieder her und versuchen Sie es erneut.',
    },
  },
  onDeviceWebapp: {
    waitPage: {title: 'Rätsel werden aktualisiert …', content: 'Bitte schauen Sie in ein paar Minuten wieder vorbei.'},
    updatePopUp: {title: 'Update verfügbar', content: 'Dieser Bereich muss erst aktualisiert werden.', action: 'OK'},
    storagePopUp: {
      title: 'Ihr Gerät ist voll',
      content: 'Bitte geben Sie Speicherplatz frei, um die neueste Version dieses Bereichs zu laden.',
      action: 'OK',
    },
  },
  more: {title: 'Mehr', bottomNavBarLabel: 'Mehr'},
  title: 'Titel',
}
