/**
 * Provides the English texts for speech output, the media player and the advertisement debugging
 * dialog. Most player buttons pair a short `label` with a fuller `aLabel`, but `queue`,
 * `queueBack` and `queuePlayPause` have no `label`, so code that handles buttons alike must allow
 * for that. The `audioPlayer` entries are bare templates that can be chained: a title "Morning"
 * turns `trackName` into "Morning", and passing that on as `{{trackName}}` gives the same
 * `playerTitle`. Keeping them as texts lets a language add words around the value without a change
 * to the player.
 */
export const audioAndModalsTexts = {
  albSpeaker: {
    fallbackTitle: '',
    fallbackArtist: '',
  },
  voiceOver: {
    fallbackTitle: '',
  },
  modals: {
    changeFontSize: 'Change font size',
    mediaPlayer: {
      defaultError: {
        title: 'Something went wrong.',
        description: 'An error occurred. Please try again later.',
      },
      buttons: {
        play: {
          label: 'Play',
          aLabel: 'Tap me to play the media',
        },
        pause: {
          label: 'Pause',
          aLabel: 'Tap me to pause the media',
        },
        rewind: {
          label: 'Rewind',
          aLabel: 'Tap me to rewind the media',
        },
        forward: {
          label: 'Forward',
          aLabel: 'Tap me to forward the media',
        },
        minimize: {
          label: 'Minimize',
          aLabel: 'Tap me to minimize the media player',
        },
        next: {
          label: 'Next',
          aLabel: 'Tap me to play the next track',
        },
        previous: {
          label: 'Previous',
          aLabel: 'Tap me to play the previous track',
        },
        queue: {
          aLabel: 'Tap me to open the audio queue',
        },
        queueBack: {
          aLabel: 'Tap me to close the audio queue',
        },
        queueRemove: {
          label: 'Remove',
          aLabel: 'Remove this track from the audio queue',
        },
        queuePlayPause: {
          aLabel: 'Play or pause this track',
        },
      },
    },
    audioPlayer: {
      playerTitle: '{{trackName}}',
      playerSubtitle: '{{trackArtist}}',
      trackName: '{{title}}',
      trackArtist: '{{artist}}',
    },
    adDebugging: {
      title: 'Advertisement debugging mode',
      message: 'If you are unsure what this is for, please do not use this feature.',
      inputPlaceholder: 'Keywords (comma separated)',
      enableWebViewDebugging: 'Enable WebView debugging mode',
      close: 'Close',
    },
  },
}
