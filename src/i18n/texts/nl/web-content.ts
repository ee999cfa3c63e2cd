/*
 * Holds the Dutch messages for web pages shown in the app and for web modules kept on the device,
 * in the key structure of the English table.
 */
import type {webContentTexts as english} from '#/i18n/texts/en/web-content'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Both pop-ups need an `action` text for their button, while `waitPage` has none. Dropping or
 * adding one here alone breaks the type check.
 */
export const webContentTexts: Translated<typeof english> = {
  externalWebContent: {
    error: {content: 'Er is een fout opgetreden. Probeer het opnieuw.', title: 'Sorry, er werkte iets niet.'},
    noInternet: {
      title: 'Geen internet',
      content: 'U bent offline. Maak weer verbinding met het internet en probeer het opnieuw.',
    },
  },
  onDeviceWebapp: {
    waitPage: {title: 'Puzzels worden bijgewerkt...', content: 'Kom over een paar minuten terug.'},
    updatePopUp: {title: 'Update beschikbaar', content: 'Sorry, deze module moet eerst worden bijgewerkt', action: 'OK'},
    storagePopUp: {
      title: 'Uw apparaat is vol',
      content: 'Maak ruimte vrij om de nieuwste versie van de module te downloaden.',
      action: 'OK',
    },
  },
  more: {title: 'Meer', bottomNavBarLabel: 'Meer'},
  title: 'titel',
}
