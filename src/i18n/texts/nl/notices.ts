/*
 * Supplies the Dutch wording for app-wide notices: required updates, lost connections, lack of
 * storage, downloads and opening a session.
 */
import type {noticesTexts as english} from '#/i18n/texts/en/notices'
import type {Translated} from '#/i18n/texts/translated'

/**
 * These groups land at the root of the combined table, so names as general as loading or
 * noInternet are taken there for all parts. The noInternet entry is a bare sentence, while
 * noInternetDownload has a title and content. The body text is called content in most groups but
 * description in singlePageDownload.error, so code can't read them all alike. The envSwitch text
 * warns that earlier downloads are deleted and must stay true to what the switch does.
 */
export const noticesTexts: Translated<typeof english> = {
  appUpdate: {
    title: 'Uw app moet worden bijgewerkt',
    content: 'Installeer de nieuwste versie om de app goed te laten werken.',
    link: {android: 'Bijwerken op Google Play', ios: 'Bijwerken op de Apple store', kindle: 'Bijwerken op de Amazon Store'},
    cancel: 'Annuleren',
  },
  noInternet: 'U bent offline. Maak weer verbinding met het internet en probeer het opnieuw.',
  noInternetDownload: {title: 'Geen internet', content: 'U moet verbonden zijn met het internet om een download te starten'},
  notEnoughSpace: {title: 'Onvoldoende ruimte beschikbaar', content: 'Maak ruimte vrij op uw apparaat.'},
  noFilesKept: {
    title: 'Edities kunnen hier niet worden bewaard',
    content:
      'Deze browser slaat geen bestanden op, zoals gebruikelijk in privévensters. Open de app in een gewoon venster of in een andere browser.',
  },
  multipleDownloads: {title: 'Meerdere downloads', content: 'Wacht tot alle kranten in de wachtrij zijn gedownload.'},
  openSession: {
    envSwitch: {
      title: 'Andere omgeving',
      content: 'U gaat naar een nieuwe omgeving. Alles wat u eerder hebt gedownload, wordt daarbij verwijderd.',
    },
    error: {
      title: 'Fout bij het openen van de sessie',
      content: 'De app wordt voor het eerst geopend en kan daarom niet verdergaan',
    },
  },
  singlePageDownload: {
    error: {title: 'Fout', description: 'Er ging iets mis bij het downloaden van dit artikel. Probeer het later opnieuw.'},
  },
  newWindow: {
    title: 'Nieuw venster openen?',
    content: 'De gevraagde pagina opent in een eigen venster.',
    open: 'Openen',
    cancel: 'Annuleren',
  },
  loading: 'Laden',
  copiedToClipboard: 'Gekopieerd naar het klembord',
  inAppMessages: {close: 'Sluiten'},
}
