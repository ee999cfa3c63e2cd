/*
 * Supplies the Dutch wording for the kiosk, the screen that offers the newest newspaper, the
 * archive, supplements and magazines, together with its banners and its questions about outdated
 * editions.
 */
import type {kioskTexts as english} from '#/i18n/texts/en/kiosk'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Two dialogs deal with an edition already on the device: noInternet offers to open it or cancel,
 * while editionUpdateAvailable offers the newer version or the current one. The banner titles are
 * written to run on into the text after them, which explains their endings: "Lees onze digitale
 * kranten -" leads to "Ontdek nu", and "Welkom Sam," leads to the subtitle. Without a name, title
 * is the greeting to use, since titleWithName would have nothing to put in its placeholder.
 */
export const kioskTexts: Translated<typeof english> = {
  kiosk: {
    noInternet: {
      title: 'Geen internet',
      content:
        'U kunt de aanwezige versie van deze publicatie openen of verbinding maken met het internet om haar bij te werken.',
      ok: 'Publicatie openen',
      cancel: 'Annuleren',
    },
    editionUpdateAvailable: {
      title: 'Update beschikbaar',
      content: 'Er is een nieuwe versie van deze publicatie. Wilt u bijwerken of de huidige versie openen?',
      update: 'Nieuwste versie downloaden',
      openCurrent: 'Huidige versie openen',
    },
    loginBanner: {title: 'Hebt u een abonnement of wilt u zich registreren?', cta: 'Inloggen'},
    readingFormatBanner: {
      replica: {title: 'Lees onze digitale kranten -', cta: 'Ontdek nu'},
      htmlBundle: {title: 'Lees onze ePaper-kranten -', cta: 'Ontdek nu'},
      nextgen: {title: 'Lees onze ePaper-kranten -', cta: 'Ontdek nu'},
      sheet: {close: 'Sluiten'},
    },
    main: {title: 'Nieuwste krant', button: 'Lezen'},
    recent: {title: 'Archief', sundayTitle: 'Zondagskranten', seeAll: 'Toon meer'},
    nav: {
      title: 'Orbel App',
      buttons: {
        settings: {label: 'Instellingen', aLabel: 'Instellingen openen'},
        archive: {label: 'Archief', aLabel: 'Archief openen'},
        bookmarks: {label: 'Bladwijzers', aLabel: 'Bladwijzers openen'},
        moreActions: {aLabel: 'Meer acties', closeALabel: 'Actiemenu sluiten'},
      },
    },
    previewMode: 'Voorbeeldmodus',
    isUpdate: 'Update',
    supplements: {title: 'Bijlagen'},
    horsSeries: {title: 'Extra edities'},
    spotlight: {title: 'Uitgelicht'},
    magazines: {title: 'Magazines'},
    banner: {
      title: 'Welkom beste lezers,',
      titleWithName: 'Welkom {{name}},',
      subtitle: 'Uw nieuwste kranten:',
      cta: 'Nu abonneren',
    },
  },
}
