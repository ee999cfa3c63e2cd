/**
 * Everything that listening takes, in one piece: the bundler would load what several pieces share at the start of the
 * application. Elsewhere it is imported when something is played.
 */
export {AudioPlayer} from './mini-player/AudioPlayer'
export {mediaPlayerAlert} from './player/media-player-alert'
export {playTrackNext, removeTrackFromQueue, replaceTrackQueueAndPlay} from './player/queue'
export {trackPlayer} from './player/track-player'
export {hearArticle} from './read-aloud/hear-article'
export {PlayNextAction} from './read-aloud/PlayNextAction'
export {SpeakerAction} from './read-aloud/SpeakerAction'
export {voiceOver} from './read-aloud/voice-over'
export {VoiceOverPlayer} from './read-aloud/VoiceOverPlayer'
