/*
 * Supplies the French wording for the start screen: its banners, edition lists, navigation buttons
 * and the two dialogs shown around opening an edition. All of it sits under the single key kiosk,
 * so generic names such as nav, main and banner can't collide with those of other groups.
 */
import type {kioskTexts as english} from '#/i18n/texts/en/kiosk'
import type {Translated} from '#/i18n/texts/translated'

/**
 * Both dialogs offer a way to open the copy already on the device: ok does so in noInternet,
 * openCurrent in editionUpdateAvailable. The greeting has two forms, since titleWithName needs a
 * {{name}} and title serves when there is none. The reading format banner is keyed by replica,
 * htmlBundle and nextgen, the last two with identical wording. Special issues use the key
 * horsSeries here but hors_series in the archive categories, so the keys can't be swapped.
 */
export const kioskTexts: Translated<typeof english> = {
  kiosk: {
    noInternet: {
      title: "Pas d'Internet",
      content: 'Vous pouvez ouvrir la version existante de cette publication ou vous connecter à Internet pour la mettre à jour.',
      ok: 'Ouvrir la publication',
      cancel: 'Annuler',
    },
    editionUpdateAvailable: {
      title: 'Mise à jour disponible',
      content:
        'Une nouvelle version de cette publication est disponible. Voulez-vous la télécharger ou ouvrir la version actuelle ?',
      update: 'Télécharger la nouvelle version',
      openCurrent: 'Ouvrir la version actuelle',
    },
    loginBanner: {title: 'Vous êtes abonné ou souhaitez vous inscrire ?', cta: 'Se connecter'},
    readingFormatBanner: {
      replica: {title: 'Lisez nos éditions numériques -', cta: 'Découvrir'},
      htmlBundle: {title: 'Lisez nos éditions ePaper -', cta: 'Découvrir'},
      nextgen: {title: 'Lisez nos éditions ePaper -', cta: 'Découvrir'},
      sheet: {close: 'Fermer'},
    },
    main: {title: 'Dernière édition', button: 'Lire'},
    recent: {title: 'Editions récentes', sundayTitle: 'Editions du dimanche', seeAll: 'Voir plus'},
    nav: {
      title: 'Application Orbel',
      buttons: {
        settings: {label: 'Réglages', aLabel: 'Ouvrir les réglages'},
        archive: {label: 'Archives', aLabel: 'Ouvrir les archives'},
        bookmarks: {label: 'Favoris', aLabel: 'Ouvrir les favoris'},
        moreActions: {aLabel: "Plus d'actions", closeALabel: "Fermer le menu d'actions"},
      },
    },
    previewMode: 'Mode aperçu',
    isUpdate: 'Mise à jour',
    supplements: {title: 'Suppléments'},
    horsSeries: {title: 'Numéros hors-série'},
    spotlight: {title: 'A la une'},
    magazines: {title: 'Magazines'},
    banner: {
      title: 'Bienvenue chers lecteurs,',
      titleWithName: 'Bienvenue {{name}},',
      subtitle: 'Vos derniers numéros :',
      cta: "S'abonner",
    },
  },
}
