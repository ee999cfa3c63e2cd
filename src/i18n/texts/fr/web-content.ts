/*
 * French texts for web pages shown inside the app, for modules that run on the device, and for the
 * 'Plus' entry, matched to the English shape by type.
 */
import type {webContentTexts as english} from '#/i18n/texts/en/web-content'
import type {Translated} from '#/i18n/texts/translated'

/**
 * noInternet is kept apart from error because being offline calls for reconnecting first.
 * updatePopUp asks for an update, while storagePopUp asks for space to be freed.
 */
export const webContentTexts: Translated<typeof english> = {
  externalWebContent: {
    error: {content: 'Une erreur est survenue. Veuillez réessayer.', title: "Désolé, quelque chose n'a pas fonctionné."},
    noInternet: {title: "Pas d'Internet", content: 'Vous êtes hors ligne. Reconnectez-vous à Internet et réessayez.'},
  },
  onDeviceWebapp: {
    waitPage: {title: 'Mise à jour des jeux…', content: 'Revenez dans quelques minutes.'},
    updatePopUp: {title: 'Mise à jour disponible', content: "Ce module doit d'abord être mis à jour.", action: 'OK'},
    storagePopUp: {
      title: 'Votre appareil est plein',
      content: "Libérez de l'espace pour télécharger la dernière version du module.",
      action: 'OK',
    },
  },
  more: {title: 'Plus', bottomNavBarLabel: 'Plus'},
  title: 'titre',
}
