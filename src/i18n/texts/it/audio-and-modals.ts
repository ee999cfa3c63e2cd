/*
 * Holds the Italian wording for the media player, its queue, the text size control and the
 * advertising debug dialog. The player buttons pair a short label with a longer aLabel that states
 * the action in full; some queue buttons have just the aLabel.
 */
import type {audioAndModalsTexts as english} from '#/i18n/texts/en/audio-and-modals'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The audioPlayer entries are templates without words of their own, so they pass values through
 * unchanged: a title fills trackName, and a trackName fills playerTitle. The names differ between
 * the two levels, so supplying title to playerTitle would not fill its placeholder.
 */
export const audioAndModalsTexts: Translated<typeof english> = {
  albSpeaker: {fallbackTitle: '', fallbackArtist: ''},
  voiceOver: {fallbackTitle: ''},
  modals: {
    changeFontSize: 'Cambia dimensione del testo',
    mediaPlayer: {
      defaultError: {title: 'Qualcosa è andato storto.', description: 'Si è verificato un errore. Riprova più tardi.'},
      buttons: {
        play: {label: 'Riproduci', aLabel: 'Avvia la riproduzione'},
        pause: {label: 'Pausa', aLabel: 'Metti in pausa la riproduzione'},
        rewind: {label: 'Indietro', aLabel: 'Torna indietro nella riproduzione'},
        forward: {label: 'Avanti', aLabel: 'Vai avanti nella riproduzione'},
        minimize: {label: 'Riduci', aLabel: 'Riduci il lettore'},
        next: {label: 'Successivo', aLabel: 'Riproduci la traccia successiva'},
        previous: {label: 'Precedente', aLabel: 'Riproduci la traccia precedente'},
        queue: {aLabel: 'Apri la coda audio'},
        queueBack: {aLabel: 'Chiudi la coda audio'},
        queueRemove: {label: 'Rimuovi', aLabel: 'Rimuovi questa traccia dalla coda audio'},
        queuePlayPause: {aLabel: 'Riproduci o metti in pausa questa traccia'},
      },
    },
    audioPlayer: {
      playerTitle: '{{trackName}}',
      playerSubtitle: '{{trackArtist}}',
      trackName: '{{title}}',
      trackArtist: '{{artist}}',
    },
    adDebugging: {
      title: 'Debug delle pubblicità',
      message: 'Se non sai a che cosa serve questa funzione, non usarla.',
      inputPlaceholder: 'Parole chiave (separate da virgole)',
      enableWebViewDebugging: 'Attiva il debug di WebView',
      close: 'Chiudi',
    },
  },
}
