/**
 * Provides the English texts for the start screen, with its edition lists, banners, navigation and
 * the dialogs shown before a publication opens. In `noInternet`, `ok` opens the copy already
 * present, while `editionUpdateAvailable` offers a choice between updating and opening the current
 * version. `readingFormatBanner` is keyed by `replica`, `htmlBundle` and `nextgen`, the same names
 * as the format setting; its fourth key, `sheet`, is no format and holds a close label.
 * `banner.titleWithName` needs a name, so `title` serves when there is none. `moreActions` has
 * separate texts for opening and closing the menu and no `label`.
 */
export const kioskTexts = {
  kiosk: {
    noInternet: {
      title: 'No internet',
      content: 'You can either open the existing version of this publication or connect to internet to update.',
      ok: 'Open the publication',
      cancel: 'Cancel',
    },
    editionUpdateAvailable: {
      title: 'Update available',
      content: 'A new version of this publication is available. Would you like to update or open the current version?',
      update: 'Update to latest version',
      openCurrent: 'Open current version',
    },
    loginBanner: {
      title: 'Do you have a subscription or want to register?',
      cta: 'Log in',
    },
    readingFormatBanner: {
      replica: {
        title: 'Read our Digital Editions -',
        cta: 'Discover now',
      },
      htmlBundle: {
        title: 'Read our ePaper Editions -',
        cta: 'Discover now',
      },
      nextgen: {
        title: 'Read our ePaper Editions -',
        cta: 'Discover now',
      },
      sheet: {
        close: 'Close',
      },
    },
    main: {
      title: 'Latest Edition',
      button: 'Read',
    },
    recent: {
      title: 'Recent editions',
      sundayTitle: 'Sunday editions',
      seeAll: 'See more',
    },
    nav: {
      title: 'Orbel App',
      buttons: {
        settings: {
          label: 'Settings',
          aLabel: 'Tap me to open the settings menu',
        },
        archive: {
          label: 'Archive',
          aLabel: 'Tap me to open the archive',
        },
        bookmarks: {
          label: 'Bookmarks',
          aLabel: 'Tap me to open your bookmarks',
        },
        moreActions: {
          aLabel: 'More actions',
          closeALabel: 'Close the action menu',
        },
      },
    },
    previewMode: 'Preview Mode',
    isUpdate: 'Update',
    supplements: {
      title: 'Supplements',
    },
    horsSeries: {
      title: 'Hors-séries',
    },
    spotlight: {
      title: 'Spotlighted',
    },
    magazines: {
      title: 'Magazines',
    },
    banner: {
      title: 'Welcome dear readers,',
      titleWithName: 'Welcome {{name}},',
      subtitle: 'Your most recent issues:',
      cta: 'Subscribe now',
    },
  },
}
