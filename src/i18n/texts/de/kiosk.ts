import type {kioskTexts as english} from '#/i18n/texts/en/kiosk'
import type {Translated} from '#/i18n/texts/translated'

export const kioskTexts: Translated<typeof english> = {
  kiosk: {
    noInternet: {
      title: 'Kein Internet',
      content:
        'Sie können die vorhandene Version dieser Ausgabe öffnen oder sie aktualisieren, sobald Sie mit dem Internet verbunden sind.',
      ok: 'Ausgabe öffnen',
      cancel: 'Abbrechen',
    },
    editionUpdateAvailable: {
      title: 'Update verfügbar',
      content: 'Von dieser Ausgabe gibt es eine neue Version. Möchten Sie sie laden oder die vorhandene Version öffnen?',
      update: 'Neueste Version laden',
      openCurrent: 'Vorhandene Version öffnen',
    },
    loginBanner: {title: 'Haben Sie ein Abonnement oder möchten Sie sich registrieren?', cta: 'Anmelden'},
    readingFormatBanner: {
      replica: {title: 'Lesen Sie unsere digitalen Ausgaben –', cta: 'Jetzt entdecken'},
      htmlBundle: {title: 'Lesen Sie unsere E-Paper-Ausgaben –', cta: 'Jetzt entdecken'},
      nextgen: {title: 'Lesen Sie unsere E-Paper-Ausgaben –', cta: 'Jetzt entdecken'},
      sheet: {close: 'Schließen'},
    },
    main: {title: 'Aktuelle Ausgabe', button: 'Lesen'},
    recent: {title: 'Letzte Ausgaben', sundayTitle: 'Sonntagsausgaben', seeAll: 'Mehr anzeigen'},
    nav: {
      title: 'Orbel App',
      buttons: {
        settings: {label: 'Einstellungen', aLabel: 'Einstellungen öffnen'},
        archive: {label: 'Archiv', aLabel: 'Archiv öffnen'},
        bookmarks: {label: 'Lesezeichen', aLabel: 'Lesezeichen öffnen'},
        moreActions: {aLabel: 'Weitere Aktionen', closeALabel: 'Menü mit Aktionen schließen'},
      },
    },
    previewMode: 'Vorschaumodus',
    isUpdate: 'Neue Version',
    supplements: {title: 'Beilagen'},
    horsSeries: {title: 'Sonderausgaben'},
    spotlight: {title: 'Im Blickpunkt'},
    magazines: {title: 'Magazines'},
    banner: {
      title: 'Willkommen, liebe Leserinnen und Leser,',
      titleWithName: 'Willkommen, {{name}},',
      subtitle: 'Ihre neuesten Ausgaben:',
      cta: 'Jetzt abonnieren',
    },
  },
}
