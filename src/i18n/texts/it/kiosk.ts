/*
 * Provides the Italian wording for the kiosk, the screen that offers the latest and recent
 * editions, supplements and magazines. It also covers the banners shown there and the questions
 * asked when an edition is out of date or there is no connection. The texts are plain data in the
 * English shape.
 */
import type {kioskTexts as english} from '#/i18n/texts/en/kiosk'
import type {Translated} from '#/i18n/texts/translated'

/**
 * noInternet and editionUpdateAvailable both let the reader open the copy they have, but only the
 * second offers an update as well. readingFormatBanner is keyed by reading format, except for
 * sheet, which holds a close label. Its titles end in a dash because the cta continues the line.
 * banner.titleWithName takes a name, so 'lettore' gives 'Benvenuto lettore,', and title serves
 * when there is none.
 */
export const kioskTexts: Translated<typeof english> = {
  kiosk: {
    noInternet: {
      title: 'Niente internet',
      content: 'Puoi aprire la versione esistente di questa pubblicazione o connetterti a internet per aggiornarla.',
      ok: 'Apri la pubblicazione',
      cancel: 'Annulla',
    },
    editionUpdateAvailable: {
      title: 'Aggiornamento disponibile',
      content: 'È disponibile una nuova versione di questa pubblicazione. Vuoi aggiornarla o aprire la versione attuale?',
      update: "Aggiorna all'ultima versione",
      openCurrent: 'Apri la versione attuale',
    },
    loginBanner: {title: 'Hai un abbonamento o vuoi registrarti?', cta: 'Accedi'},
    readingFormatBanner: {
      replica: {title: 'Leggi le nostre edizioni digitali -', cta: 'Scopri ora'},
      htmlBundle: {title: 'Leggi le nostre edizioni ePaper -', cta: 'Scopri ora'},
      nextgen: {title: 'Leggi le nostre edizioni ePaper -', cta: 'Scopri ora'},
      sheet: {close: 'Chiudi'},
    },
    main: {title: 'Ultima edizione', button: 'Leggi'},
    recent: {title: 'Edizioni recenti', sundayTitle: 'Edizioni della domenica', seeAll: 'Mostra altro'},
    nav: {
      title: 'App Orbel',
      buttons: {
        settings: {label: 'Impostazioni', aLabel: 'Apri le impostazioni'},
        archive: {label: 'Archivio', aLabel: "Apri l'archivio"},
        bookmarks: {label: 'Segnalibri', aLabel: 'Apri i segnalibri'},
        moreActions: {aLabel: 'Altre azioni', closeALabel: 'Chiudi il menu delle azioni'},
      },
    },
    previewMode: 'Anteprima',
    isUpdate: 'Aggiornamento',
    supplements: {title: 'Supplementi'},
    horsSeries: {title: 'Edizioni speciali'},
    spotlight: {title: 'In evidenza'},
    magazines: {title: 'Riviste'},
    banner: {
      title: 'Benvenuti cari lettori,',
      titleWithName: 'Benvenuto {{name}},',
      subtitle: 'I tuoi numeri più recenti:',
      cta: 'Abbonati ora',
    },
  },
}
