/*
 * Holds the Dutch texts for reading a newspaper: navigation, page counters, images, messages about
 * articles that can't be opened or saved, and the texts for sharing. Many of them are templates
 * whose placeholders are filled in when the text is requested. The English table supplies only the
 * type, which demands the same nesting here, down to buttons that have an `aLabel` but no `label`.
 */
import type {viewerTexts as english} from '#/i18n/texts/en/viewer'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Placeholder names are not checked by the type, so they must match what callers pass; their order
 * may follow Dutch grammar. With pages 2 and 3 of 24, `dualPage` reads '2-3 van 24', and
 * `singlePage` for page 3 reads '3 van 24'. `contentMarkerE26Error` is an object with a title and
 * a content, unlike the plain strings around it, so it has to be read through one of those two
 * keys. In `sharing`, each `subject` and its `message` use the same placeholders, which keeps the
 * two in step when a detail is added.
 */
export const viewerTexts: Translated<typeof english> = {
  viewer: {
    interstitials: {label: 'Advertentie'},
    nav: {
      title: {
        singlePage: '{{currentPageNumber}} van {{numberOfPages}}',
        dualPage: '{{leftPageNb}}-{{rightPageNb}} van {{numberOfPages}}',
      },
      buttons: {
        back: {label: 'Kiosk', aLabel: 'Terug naar de kiosk'},
        sections: {label: 'Katernen', aLabel: 'Overzicht van de katernen openen'},
        editionsclose: {label: 'Sluiten', aLabel: 'Navigatie in de krant sluiten'},
        audioplayerclose: {label: 'VoiceOver', aLabel: 'Voice-overmenu openen of sluiten'},
        playNext: {aLabel: 'Dit artikel hierna afspelen'},
        close: {label: 'Kranten', aLabel: 'Krant sluiten'},
        albNext: {aLabel: 'Volgend artikel'},
        albPrev: {aLabel: 'Vorig artikel'},
        albShare: {label: 'Delen', aLabel: 'Artikel delen'},
        bookmark: {label: 'Bladwijzer', aLabel: 'Bladwijzer voor dit artikel toevoegen of verwijderen'},
        replicaShare: {label: 'Delen', aLabel: 'Artikel delen'},
      },
      close: 'Sluiten',
    },
    header: {logo: {defaultSubtitle: 'Krant', subtitle: '{{publicationTitle}}', date: 'van {{publicationDate}}'}},
    image: {indicator: '{{currentImage}} van {{totalImage}}', caption: 'Bijschrift', close: 'Sluiten'},
    popup: {
      noCoordinatesYet: 'Wordt nog gedownload',
      noContentForCoordinate: 'Hier staat geen artikel dat u kunt openen',
      noContentForEdition: 'Deze krant bevat geen artikelen die u kunt openen',
      noCoordinatesOnPage: 'Op deze pagina staan geen artikelen die u kunt openen',
      noContentMarkerStatus: 'Er ging iets mis. Probeer het later opnieuw.',
      contentMarkerAPITimeOut: 'Uw laatste actie kon niet worden verwerkt. Probeer het later opnieuw.',
      contentMarkerNoAuthorization: 'Met uw huidige abonnement kunt u geen artikelen bewaren.',
      contentMarkerE26Error: {title: 'Authenticatiefout', content: 'Log opnieuw in om deze functie te gebruiken.'},
      contentMarkerNotLoggedIn: 'U moet ingelogd zijn om een artikel te bewaren. Log in en probeer het opnieuw.',
      addedToQueue: 'Toegevoegd aan de wachtrij.',
    },
  },
  sections: {pagePosition: '{{current}} van {{total}}'},
  sharing: {
    title: 'Artikel gedeeld via {{clientName}}',
    copied: 'Gekopieerd. U kunt het overal plakken.',
    pdf: {
      subject: 'Aanbevolen door {{clientName}}: {{editionDate}}, {{pageCategory}}',
      message: 'Ik raad u deze pagina uit {{clientName}} aan: {{editionDate}}, {{pageCategory}}',
    },
    article: {
      subject: 'Aanbevolen door {{clientName}}: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
      message: 'Ik raad u dit artikel uit {{clientName}} aan: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
    },
  },
}
