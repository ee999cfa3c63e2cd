/*
 * Provides the French wording for the reading screen: page position, navigation buttons, image
 * captions, pop-up messages and the texts sent when a page or article is shared. Many entries are
 * templates whose names in double braces are replaced by values from the caller. Those names have
 * to match what the caller passes, while the words around them are free to follow French order.
 */
import type {viewerTexts as english} from '#/i18n/texts/en/viewer'
import type {Translated} from '#/i18n/texts/translated'

/**
 * With leftPageNb 4, rightPageNb 5 and numberOfPages 32, dualPage reads '4-5 sur 32'; singlePage
 * takes currentPageNumber instead, so the two need different values. header.logo.date already
 * contains 'du', so the date passed in must come without an article. In popup,
 * contentMarkerE26Error is an object with a title and content while its neighbours are plain
 * strings, so it cannot be read the same way. Sharing a pdf fills in pageCategory, whereas an
 * article needs articleTitle and articleCategory.
 */
export const viewerTexts: Translated<typeof english> = {
  viewer: {
    interstitials: {label: 'Publicité'},
    nav: {
      title: {
        singlePage: '{{currentPageNumber}} sur {{numberOfPages}}',
        dualPage: '{{leftPageNb}}-{{rightPageNb}} sur {{numberOfPages}}',
      },
      buttons: {
        back: {label: 'Accueil', aLabel: "Retourner à l'accueil"},
        sections: {label: 'Sections', aLabel: 'Ouvrir le menu des sections'},
        editionsclose: {label: 'Fermer', aLabel: "Quitter la navigation dans l'édition"},
        playNext: {aLabel: 'Ecouter cet article ensuite'},
        audioplayerclose: {label: 'Lecture audio', aLabel: 'Ouvrir ou fermer la lecture audio'},
        albNext: {aLabel: 'Article suivant'},
        albPrev: {aLabel: 'Article précédent'},
        close: {label: 'Editions', aLabel: 'Quitter la lecture'},
        albShare: {label: 'Partager', aLabel: "Partager l'article"},
        bookmark: {label: 'Favori', aLabel: "Ajouter l'article aux favoris ou l'en retirer"},
        replicaShare: {label: 'Partager', aLabel: "Partager l'article"},
      },
      close: 'Fermer',
    },
    header: {logo: {defaultSubtitle: 'Édition', subtitle: '{{publicationTitle}}', date: 'du {{publicationDate}}'}},
    image: {indicator: '{{currentImage}} de {{totalImage}}', caption: 'Légende', close: 'Fermer'},
    popup: {
      noCoordinatesYet: 'Téléchargement en cours',
      noContentForCoordinate: 'Aucun article à ouvrir ici',
      noContentForEdition: 'Cette édition ne contient aucun article à ouvrir',
      noCoordinatesOnPage: 'Aucun article à ouvrir sur cette page',
      noContentMarkerStatus: 'Une erreur est survenue. Veuillez réessayer plus tard.',
      contentMarkerAPITimeOut: "Votre dernière action n'a pas pu être traitée. Veuillez réessayer plus tard.",
      contentMarkerNoAuthorization: "Votre formule d'abonnement ne permet pas d'enregistrer des articles.",
      contentMarkerE26Error: {title: "Erreur d'authentification", content: 'Reconnectez-vous pour utiliser cette fonction.'},
      contentMarkerNotLoggedIn: 'Vous devez être connecté pour enregistrer un article. Connectez-vous et réessayez.',
      addedToQueue: "Ajouté à la file d'attente.",
    },
  },
  sections: {pagePosition: '{{current}} sur {{total}} '},
  sharing: {
    title: 'Un article partagé par {{clientName}}',
    copied: 'Copié. Vous pouvez le coller où vous voulez.',
    pdf: {
      subject: 'Recommandation de {{clientName}} : {{editionDate}}, {{pageCategory}}',
      message: 'Je recommande cette page de {{clientName}} : {{editionDate}}, {{pageCategory}}',
    },
    article: {
      subject: 'Recommandation de {{clientName}} : {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
      message: 'Je recommande cet article de {{clientName}} : {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
    },
  },
}
