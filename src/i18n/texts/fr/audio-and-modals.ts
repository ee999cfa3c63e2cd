/*
 * Supplies the French wording for audio playback, the text size dialog and the advertising debug
 * dialog. Its type is built from the English object, and the type-only imports add no module to
 * load at run time.
 */
import type {audioAndModalsTexts as english} from '#/i18n/texts/en/audio-and-modals'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The audioPlayer entries are bare slots with nothing to translate: a title passed to trackName
 * comes out unchanged, as does a trackName passed to playerTitle. Their slot names must therefore
 * stay as they are. The queue, queueBack and queuePlayPause buttons have only an aLabel, while
 * queueRemove has a label too. The keyword prompt tells the user to separate entries with commas,
 * so it depends on how that input is split.
 */
export const audioAndModalsTexts: Translated<typeof english> = {
  albSpeaker: {fallbackTitle: '', fallbackArtist: ''},
  voiceOver: {fallbackTitle: ''},
  modals: {
    changeFontSize: 'Changer la taille du texte',
    mediaPlayer: {
      defaultError: {title: 'Une erreur est survenue.', description: 'Une erreur est survenue. Veuillez réessayer plus tard.'},
      buttons: {
        play: {label: 'Lecture', aLabel: 'Lancer la lecture'},
        pause: {label: 'Pause', aLabel: 'Mettre la lecture en pause'},
        rewind: {label: 'Reculer', aLabel: 'Reculer dans la lecture'},
        forward: {label: 'Avancer', aLabel: 'Avancer dans la lecture'},
        minimize: {label: 'Réduire', aLabel: 'Réduire le lecteur'},
        next: {label: 'Suivant', aLabel: 'Ecouter la piste suivante'},
        previous: {label: 'Précédent', aLabel: 'Ecouter la piste précédente'},
        queue: {aLabel: "Ouvrir la file d'attente"},
        queueBack: {aLabel: "Fermer la file d'attente"},
        queueRemove: {label: 'Retirer', aLabel: "Retirer cette piste de la file d'attente"},
        queuePlayPause: {aLabel: 'Lire cette piste ou la mettre en pause'},
      },
    },
    audioPlayer: {
      playerTitle: '{{trackName}}',
      playerSubtitle: '{{trackArtist}}',
      trackName: '{{title}}',
      trackArtist: '{{artist}}',
    },
    adDebugging: {
      title: 'Débogage des publicités',
      message: "Si vous ne savez pas à quoi sert cette fonction, ne l'utilisez pas.",
      inputPlaceholder: 'Mots-clés (séparés par des virgules)',
      enableWebViewDebugging: 'Activer le débogage WebView',
      close: 'Fermer',
    },
  },
}
