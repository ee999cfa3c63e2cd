/*
 * Gives the French wording for display options, automatic downloads and the keeping of editions.
 * Most entries are fixed sentences; the storage texts are templates that take a count or an amount
 * of memory, and these come in zero, one and other forms. The English object serves as the type to
 * match, so a rename of a key has to be made in both languages together.
 */
import type {readingSettingsTexts as english} from '#/i18n/texts/en/reading-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * In duration, a count of 1 gives '1 jour' and 3 gives '3 jours'; the three month forms are equal
 * because 'mois' does not change in the plural. For edition, the zero form replaces the number
 * with words and needs memory alone, while a count of 3 and a memory of '12 MB' give 'Usage
 * actuel: 12 MB (3 éditions téléchargées)'. quickFox is a French pangram, so it shows the whole
 * alphabet at the chosen size, which a literal translation of the English sentence would not.
 * deletePopup names the menu 'Toutes les éditions', so renaming that menu means changing this
 * sentence too.
 */
export const readingSettingsTexts: Translated<typeof english> = {
  display: {
    title: 'Affichage',
    content: {
      textSize: {title: 'Taille du texte', description: ''},
      preview: 'Aperçu',
      dragSlider: "Déplacez le curseur pour changer la taille du texte dans l'application.",
      quickFox: 'Aperçu - Portez ce vieux whisky au juge blond qui fume.',
      landscapeReading: {
        title: 'Lecture en mode paysage',
        description:
          'Pour lire le PDF de la version papier en mode paysage, choisissez entre une page en pleine largeur et une double page.',
        singlePage: 'Page simple',
        dualPage: 'Double page',
      },
      preferredReadingFormat: {
        title: 'Vue',
        description: "Choisissez votre format de lecture préféré. Il s'applique aux contenus disponibles dans les deux formats.",
        replica: {title: 'PDF de la version papier'},
        nextgen: {title: 'Version digitale'},
        htmlBundle: {title: 'Digital Paper'},
      },
      preferredTheme: {title: 'Choisir le thème', theme: {system: 'Système', light: 'Clair', dark: 'Sombre'}},
      doubleTapToClose: {
        title: 'Toucher deux fois pour fermer',
        description: "Touchez deux fois l'écran pour fermer la lecture et revenir à l'écran précédent.",
      },
    },
  },
  automaticDownload: {
    title: 'Téléchargement auto',
    content: {
      enable: 'Téléchargement automatique',
      description: 'Télécharger automatiquement les éditions dès leur parution.',
      mobileDataEnabled: 'Données mobiles (3G, 4G, 5G)',
      mobileDataDescription: 'Utiliser les données mobiles pour le téléchargement automatique des éditions.',
      toggleEnabled:
        'Votre appareil doit rester connecté à Internet pendant la nuit pour que vos éditions se téléchargent correctement.',
      faqContent: 'Foire aux questions',
    },
  },
  editions: {
    content: {
      deleteAll: 'Supprimer toutes les éditions',
      deletePopup: {
        title: 'Supprimer toutes les éditions ?',
        content: 'Vous pourrez les télécharger à nouveau depuis le menu Toutes les éditions.',
      },
      duration: {
        day: {zero: '{{count}} jours', one: '{{count}} jour', other: '{{count}} jours'},
        week: {zero: '{{count}} semaines', one: '{{count}} semaine', other: '{{count}} semaines'},
        month: {zero: '{{count}} mois', one: '{{count}} mois', other: '{{count}} mois'},
        year: {zero: '{{count}} ans', one: '{{count}} an', other: '{{count}} ans'},
      },
      keepEditions: 'Conserver les anciennes éditions :',
      edition: {
        zero: "Usage actuel: {{memory}} (pas d'édition téléchargée)",
        one: 'Usage actuel: {{memory}} ({{count}} édition téléchargée)',
        other: 'Usage actuel: {{memory}} ({{count}} éditions téléchargées)',
      },
      readingBehaviour: {
        title: 'Au retour dans le journal :',
        readWhereLeftOff: 'Reprendre le dernier article lu',
        firstPage: 'Aller à la une',
      },
    },
    title: 'Gérer les éditions',
  },
}
