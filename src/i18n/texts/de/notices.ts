import type {noticesTexts as english} from '#/i18n/texts/en/notices'
import type {Translated} from '#/i18n/texts/translated'

export const noticesTexts: Translated<typeof english> = {
  appUpdate: {
    title: 'Ihre App braucht ein Update',
    content: 'Installieren Sie die neueste Version, damit Ihre App zuverlässig läuft.',
    link: {android: 'Updaten im Google Play Store', ios: 'Updaten im App Store', kindle: 'Updaten im Amazon Store'},
    cancel: 'Abbrechen',
  },
  noInternet: 'Sie sind offline. Bitte stellen Sie die Internetverbindung wieder her und versuchen Sie es erneut.',
  noInternetDownload: {
    title: 'Kein Internet',
    content: 'Um einen Download zu starten, müssen Sie mit dem Internet verbunden sein.',
  },
  notEnoughSpace: {title: 'Nicht genügend Speicherplatz', content: 'Bitte geben Sie auf Ihrem Gerät Speicherplatz frei.'},
  noFilesKept: {
    title: 'Ausgaben lassen sich hier nicht speichern',
    content:
      'Dieser Browser speichert keine Dateien, wie es in privaten Fenstern üblich ist. Bitte öffnen Sie die App in einem normalen Fenster oder in einem anderen Browser.',
  },
  multipleDownloads: {
    title: 'Mehrere Downloads',
    content: 'Bitte warten Sie, bis alle Ausgaben in der Warteschlange heruntergeladen sind.',
  },
  openSession: {
    envSwitch: {
      title: 'Wechsel der Umgebung',
      content: 'Sie wechseln in eine neue Umgebung. Alle bisher heruntergeladenen Inhalte werden dabei entfernt.',
    },
    error: {
      title: 'Fehler beim Öffnen der Sitzung',
      content: 'Die App wird zum ersten Mal geöffnet und kann deshalb nicht fortfahren.',
    },
  },
  singlePageDownload: {
    error: {
      title: 'Fehler',
      description: 'Beim Herunterladen dieses Artikels ist etwas schiefgelaufen. Bitte versuchen Sie es später erneut.',
    },
  },
  newWindow: {
    title: 'Neues Fenster öffnen?',
    content: 'Die gewünschte Seite öffnet sich in einem eigenen Fenster.',
    open: 'Öffnen',
    cancel: 'Abbrechen',
  },
  loading: 'Wird geladen',
  copiedToClipboard: 'In die Zwischenablage kopiert',
  inAppMessages: {close: 'Schließen'},
}
