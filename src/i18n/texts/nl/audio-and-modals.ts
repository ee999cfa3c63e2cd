/*
 * Supplies the Dutch wording for the media player, its queue, the font size dialog and the
 * advertisement debugging dialog.
 */
import type {audioAndModalsTexts as english} from '#/i18n/texts/en/audio-and-modals'
import type {Translated} from '#/i18n/texts/translated'

/**
 * The audioPlayer entries consist of a placeholder alone, so they add no Dutch words and let a
 * value through unchanged: a title "Ochtendnieuws" stays "Ochtendnieuws" in trackName, and again
 * if passed to playerTitle as trackName. The queue, queueBack and queuePlayPause buttons have only
 * an aLabel, unlike play or pause. The inputPlaceholder text tells the user to separate keywords
 * with commas, so it has to agree with how that input is split.
 */
export const audioAndModalsTexts: Translated<typeof english> = {
  albSpeaker: {fallbackTitle: '', fallbackArtist: ''},
  voiceOver: {fallbackTitle: ''},
  modals: {
    changeFontSize: 'Lettergrootte wijzigen',
    mediaPlayer: {
      defaultError: {title: 'Er is iets misgegaan.', description: 'Er is een fout opgetreden. Probeer het later opnieuw.'},
      buttons: {
        play: {label: 'Afspelen', aLabel: 'Afspelen starten'},
        pause: {label: 'Pauzeren', aLabel: 'Afspelen pauzeren'},
        rewind: {label: 'Terugspoelen', aLabel: 'Terugspoelen'},
        forward: {label: 'Vooruitspoelen', aLabel: 'Vooruitspoelen'},
        minimize: {label: 'Minimaliseren', aLabel: 'Speler minimaliseren'},
        next: {label: 'Volgende', aLabel: 'Volgende track afspelen'},
        previous: {label: 'Vorige', aLabel: 'Vorige track afspelen'},
        queue: {aLabel: 'Wachtrij openen'},
        queueBack: {aLabel: 'Wachtrij sluiten'},
        queueRemove: {label: 'Verwijderen', aLabel: 'Deze track uit de wachtrij verwijderen'},
        queuePlayPause: {aLabel: 'Deze track afspelen of pauzeren'},
      },
    },
    audioPlayer: {
      playerTitle: '{{trackName}}',
      playerSubtitle: '{{trackArtist}}',
      trackName: '{{title}}',
      trackArtist: '{{artist}}',
    },
    adDebugging: {
      title: 'Foutopsporing voor advertenties',
      message: 'Gebruik deze functie niet als u niet zeker weet waarvoor ze dient.',
      inputPlaceholder: "Trefwoorden (gescheiden door komma's)",
      enableWebViewDebugging: 'Foutopsporing in WebView inschakelen',
      close: 'Sluiten',
    },
  },
}
