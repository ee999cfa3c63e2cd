/*
 * Supplies the Italian wording for external web pages, for modules kept on the device and for the
 * "Altro" entry.
 */
import type {webContentTexts as english} from '#/i18n/texts/en/web-content'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The update and storage popups each have an action text for their button, while waitPage has only
 * a title and content.
 */
export const webContentTexts: Translated<typeof english> = {
  externalWebContent: {
    error: {content: 'Si è verificato un errore. Riprova.', title: 'Spiacenti, qualcosa non ha funzionato.'},
    noInternet: {title: 'Niente internet', content: 'Sei offline. Riconnettiti a internet e riprova.'},
  },
  onDeviceWebapp: {
    waitPage: {title: 'Aggiornamento dei giochi...', content: 'Torna tra qualche minuto.'},
    updatePopUp: {title: 'Aggiornamento disponibile', content: 'Il modulo deve essere aggiornato', action: 'OK'},
    storagePopUp: {
      title: 'Il dispositivo è pieno',
      content: 'Libera spazio per scaricare la versione più recente del modulo.',
      action: 'OK',
    },
  },
  more: {title: 'Altro', bottomNavBarLabel: 'Altro'},
  title: 'titolo',
}
