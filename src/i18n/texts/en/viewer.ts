/**
 * Supplies the English wording for the edition reader: navigation, page counters, image view,
 * popups and share messages. The page title has two forms: page 3 of 24 alone reads "3 of 24",
 * while a spread needs both page numbers and reads "4-5 of 24". Some buttons, such as playNext,
 * albNext and albPrev, have an aLabel but no label, so code that walks the buttons can't count on
 * both. Shared pages and shared articles take different slots: pdf uses pageCategory, article uses
 * articleTitle and articleCategory. Within each, subject and message use the same slots, so one
 * set of values fills both.
 */
export const viewerTexts = {
  viewer: {
    interstitials: {
      label: 'Advertisement',
    },
    nav: {
      title: {
        singlePage: '{{currentPageNumber}} of {{numberOfPages}}',
        dualPage: '{{leftPageNb}}-{{rightPageNb}} of {{numberOfPages}}',
      },
      buttons: {
        back: {
          label: 'Kiosk',
          aLabel: 'Tap me to go back to the kiosk',
        },
        sections: {
          label: 'Sections',
          aLabel: 'Tap me to open the sections menu',
        },
        editionsclose: {
          label: 'Close',
          aLabel: 'Tap me to get out of the in-edition navigation',
        },
        audioplayerclose: {
          label: 'VoiceOver',
          aLabel: 'Tap me to open/close the voice over menu',
        },
        playNext: {
          aLabel: 'Play this article next',
        },
        close: {
          label: 'Editions',
          aLabel: 'Tap me to get out of the reader',
        },
        albNext: {
          aLabel: 'Next Article',
        },
        albPrev: {
          aLabel: 'Previous Article',
        },
        albShare: {
          label: 'Share',
          aLabel: 'Share Article',
        },
        bookmark: {
          label: 'Bookmark',
          aLabel: 'Tap me to add or remove a bookmark on this article',
        },
        replicaShare: {
          label: 'Share',
          aLabel: 'Share Article',
        },
      },
      close: 'Close',
    },
    header: {
      logo: {
        defaultSubtitle: 'Edition',
        subtitle: '{{publicationTitle}}',
        date: 'of {{publicationDate}}',
      },
    },
    image: {
      indicator: '{{currentImage}} of {{totalImage}}',
      caption: 'Caption',
      close: 'Close',
    },
    popup: {
      noCoordinatesYet: 'Still downloading',
      noContentForCoordinate: 'There is no clickable article here',
      noContentForEdition: 'This edition does not have clickable content',
      noCoordinatesOnPage: 'There are no clickable articles on this page',
      noContentMarkerStatus: 'Something went wrong. Please try again later.',
      contentMarkerAPITimeOut: 'Your latest action could not be processed. Please try again later.',
      contentMarkerNoAuthorization: 'Your current subscription plan does not allow you to save articles.',
      contentMarkerE26Error: {
        title: 'Authentication Error',
        content: 'Please login again to use this functionality.',
      },
      contentMarkerNotLoggedIn: 'You need to be logged-in to save article. Please log-in and try again.',
      addedToQueue: 'Added to queue.',
    },
  },
  sections: {
    pagePosition: '{{current}} of {{total}}',
  },
  sharing: {
    title: '{{clientName}} shared article',
    copied: 'Copied. You can paste it anywhere.',
    pdf: {
      subject: 'Recommendation from {{clientName}}: {{editionDate}}, {{pageCategory}}',
      message: 'I recommend this page from {{clientName}}: {{editionDate}}, {{pageCategory}}',
    },
    article: {
      subject: 'Recommendation from {{clientName}}: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
      message: 'I recommend this article from {{clientName}}: {{editionDate}}, {{articleTitle}}, {{articleCategory}}',
    },
  },
}
