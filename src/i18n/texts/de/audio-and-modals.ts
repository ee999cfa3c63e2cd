import type {audioAndModalsTexts as english} from '#/i18n/texts/en/audio-and-modals'
import type {Translated} from '#/i18n/texts/translated'

export const audioAndModalsTexts: Translated<typeof english> = {
  albSpeaker: {fallbackTitle: '', fallbackArtist: ''},
  voiceOver: {fallbackTitle: ''},
  modals: {
    changeFontSize: 'Schriftgröße ändern',
    mediaPlayer: {
      defaultError: {
        title: 'Da ist etwas schiefgelaufen.',
        description: 'Ein Fehler ist aufgetreten. Bitte versuchen Sie es später erneut.',
      },
      buttons: {
        play: {label: 'Abspielen', aLabel: 'Wiedergabe starten'},
        pause: {label: 'Pause', aLabel: 'Wiedergabe anhalten'},
        rewind: {label: 'Zurückspulen', aLabel: 'Wiedergabe zurückspulen'},
        forward: {label: 'Vorspulen', aLabel: 'Wiedergabe vorspulen'},
        minimize: {label: 'Verkleinern', aLabel: 'Player verkleinern'},
        next: {label: 'Weiter', aLabel: 'Nächsten Titel abspielen'},
        previous: {label: 'Zurück', aLabel: 'Vorherigen Titel abspielen'},
        queue: {aLabel: 'Warteschlange öffnen'},
        queueBack: {aLabel: 'Warteschlange schließen'},
        queueRemove: {label: 'Entfernen', aLabel: 'Diesen Titel aus der Warteschlange entfernen'},
        queuePlayPause: {aLabel: 'Diesen Titel abspielen oder anhalten'},
      },
    },
    audioPlayer: {
      playerTitle: '{{trackName}}',
      playerSubtitle: '{{trackArtist}}',
      trackName: '{{title}}',
      trackArtist: '{{artist}}',
    },
    adDebugging: {
      title: 'Fehlersuche bei Anzeigen',
      message: 'Wenn Sie nicht sicher sind, wozu diese Funktion dient, verwenden Sie sie bitte nicht.',
      inputPlaceholder: 'Schlagwörter (durch Kommas getrennt)',
      enableWebViewDebugging: 'Fehlersuche in Webansichten einschalten',
      close: 'Schließen',
    },
  },
}
