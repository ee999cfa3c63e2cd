/*
 * Holds the French texts for what a reader may allow or refuse: notifications, location, browser
 * permissions and privacy choices, with the legal pages beside them. Nothing is computed here;
 * code that needs a text reads it by its key path, so the nesting is as much a part of the
 * contract as the wording. The shape is checked against the English texts through Translated, and
 * the type-only imports vanish once compiled.
 */
import type {permissionSettingsTexts as english} from '#/i18n/texts/en/permission-settings'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The request to turn notifications on in the device settings appears twice, under globalSettings
 * and permissionsWarning, so a change of wording has to be made in both. The two geolocation
 * contents open with the same sentence and use a double line break between paragraphs: permitted
 * has three (purpose, present state, how to withdraw), denied has two. Under alerts, denied tells
 * of a refusal the reader can undo, while unavailable says the permission could not be determined,
 * so the two must not be swapped although their buttons read alike.
 */
export const permissionSettingsTexts: Translated<typeof english> = {
  pushNotification: {
    nav: {title: 'Notifications'},
    title: 'Notifications',
    content: {
      toggleAllSubscribedTopics: {
        title: 'Désactiver les notifications',
        content: 'Désactiver toutes les notifications. Vous ne recevrez plus ni alertes ni mises à jour.',
      },
    },
    globalSettings: {
      title: 'Vous devez activer les notifications dans les réglages de votre appareil.',
      content: 'Autoriser les notifications',
    },
  },
  notificationPreference: {
    title: 'Notifications',
    content: {enable: 'Notifications', description: 'Activez les notifications pour rester informé.'},
    permissionsWarning: {
      title: 'Vous devez activer les notifications dans les réglages de votre appareil.',
      content: 'Autoriser les notifications',
    },
  },
  geolocation: {
    title: 'Géolocalisation',
    permitted: {
      content:
        "Les données de géolocalisation servent à donner accès au contenu de l'application dans certains lieux qui l'offrent gratuitement.\n\nVous avez autorisé l'application à utiliser vos données de géolocalisation.\n\nPour retirer cette autorisation, ouvrez les réglages de l'application.",
      action: "Réglages de l'application",
    },
    denied: {
      content:
        "Les données de géolocalisation servent à donner accès au contenu de l'application dans certains lieux qui l'offrent gratuitement.\n\nAcceptez de partager vos données de géolocalisation pour y accéder.",
      action: 'Partager ma position',
    },
    alerts: {
      denied: {
        title: "Vous avez refusé l'accès à votre position",
        description: "Vous pouvez changer cela dans les réglages de l'application sur votre appareil.",
        close: 'Fermer',
        action: "Réglages de l'application",
      },
      unavailable: {
        title: "L'accès à votre position est indisponible",
        description:
          'Nous ne pouvons pas connaître vos autorisations de localisation pour le moment. Vérifiez que votre appareil permet le partage de la position.',
        close: 'Fermer',
        action: "Réglages de l'application",
      },
    },
  },
  browserPermissions: {
    title: 'Réglages de votre navigateur',
    content: "Dans un navigateur, les autorisations se règlent à côté de l'adresse de la page.",
  },
  privacy: {
    title: 'Confidentialité',
    noInternet: 'Vous devez être connecté à Internet pour consulter la politique de confidentialité.',
  },
  legal: {title: 'Mentions légales', noInternet: 'Vous devez être connecté à Internet pour consulter les mentions légales.'},
  cmp: {
    title: 'Mes choix de confidentialité',
    noInternet: 'Vous devez être connecté à Internet pour consulter vos choix de confidentialité.',
    error: {content: 'Une erreur est survenue. Veuillez réessayer plus tard.', title: 'Erreur des choix de confidentialité'},
  },
}
