/*
 * Supplies the Italian wording for the reading screen, for position counters and for the messages
 * sent along when a page or article is shared. Much of it is templates whose double-braced names
 * are filled in when the text is shown. Translators may move a placeholder within its sentence,
 * but renaming one breaks the link to its value.
 */
import type {viewerTexts as english} from '#/i18n/texts/en/viewer'
import type {Translated} from '#/i18n/texts/translated'

/**
 * For page 12 of 48 the singlePage title gives "12 di 48"; for a spread, dualPage gives "12-13 di
 * 48". The pdf sharing texts take clientName, editionDate and pageCategory, so a page might read
 * "Consigliato da Giornale: 3 maggio, Sport"; the article texts take articleTitle and
 * articleCategory in place of pageCategory. Under popup the entries are plain strings except
 * contentMarkerE26Error, which is an object with title and content and can't be shown as one text.
 * Some buttons, such as albNext, have only an aLabel.
 */
export const viewerTexts: Translated<typeof english> = {
  viewer: {
    interstitials: {label: 'Pubblicità'},
    nav: {
      title: {
        singlePage: '{{currentPageNumber}} di {{numberOfPages}}',
        dualPage: '{{leftPageNb}}-{{rightPageNb}} di {{numberOfPages}}',
      },
      buttons: {
        back: {label: 'Edicola', aLabel: "Torna all'edicola"},
        sections: {label: 'Sezioni', aLabel: 'Apri il menu delle sezioni'},
        editionsclose: {label: 'Chiudi', aLabel: "Esci dalla navigazione nell'edizione"},
        audioplayerclose: {label: 'VoiceOver', aLabel: 'Apri o chiudi il menu di lettura vocale'},
        playNext: {aLabel: 'Riproduci questo articolo dopo'},
        close: {label: 'Edizioni', aLabel: 'Esci dalla lettura'},
        albNext: {aLabel: 'Articolo successivo'},
        albPrev: {aLabel: 'Articolo precedente'},
        albShare: {label: 'Condividi', aLabel: "Condividi l'articolo"},
        bookmark: {label: 'Segnalibro', aLabel: 'Aggiungi o rimuovi un segnalibro per questo articolo'},
        replicaShare: {label: 'Condividi', aLabel: "Condividi l'articolo"},
      },
      close: 'Chiudi',
    },
    header: {logo: {defaultSubtitle: 'Edizione', subtitle: '{{publicationTitle}}', date: 'del {{publicationDate}}'}},
    image: {indicator: '{{currentImage}} di {{totalImage}}', caption: 'Didascalia', close: 'Chiudi'},
    popup: {
      noCoordinatesYet: 'Download ancora in corso',
      noContentForCoordinate: "Qui non c'è alcun articolo da aprire",
      noContentForEdition: 'Questa edizione non contiene articoli da aprire',
      noCoordinatesOnPage: 'In questa pagina non ci sono articoli da aprire',
      noContentMarkerStatus: 'Qualcosa è andato storto. Riprova più tardi.',
      contentMarkerAPITimeOut: "Non è stato possibile elaborare l'ultima azione. Riprova più tardi.",
      contentMarkerNoAuthorization: 'Il tuo abbonamento attuale non consente di salvare articoli.',
      contentMarkerE26Error: {title: 'Errore di autenticazione', content: 'Accedi di nuovo per usare questa funzione.'},
      contentMarkerNotLoggedIn: "Per salvare un articolo devi effettuare l'accesso. Accedi e riprova.",
      addedToQueue: 'Aggiunto alla coda.',
    },
  },
  sections: {pagePosition: '{{current}} di {{total}}'},
  sharing: {
    title: 'Articolo condiviso da {{clientName}}',
    copied: 'Copiato. Puoi incollarlo dove vuoi.',
    pdf: {
      subject: 'Consigliato da {{clientName}}: {{editionDate}}, {{pageCategory}}',
      message: 'Ti consiglio questa pagina di {{clientName}}: {{editionDate}}, {{pageCategory}}',
    },
    article: {
      subject: 'Consigliato da {{clientName}}: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
      message: 'Ti consiglio questo articolo di {{clientName}}: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
    },
  },
}
