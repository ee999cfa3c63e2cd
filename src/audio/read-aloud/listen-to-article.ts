import {closeAudioPlayer} from '#/audio/player/follow-player'
import {mediaPlayerAlert} from '#/audio/player/media-player-alert'
import {replaceTrackQueueAndPlay} from '#/audio/player/queue'
import {reportAudio} from '#/audio/player/report-audio'
import {getAllTracksForManifest, getTtsTrackFromManifest} from '#/catalogue/article-tracks'
import type {AManifest} from '#/catalogue/manifest/manifest'
import {audioPlayerInfo} from '#/core/audio/audio-player-info'
import type {AudioTrack} from '#/core/audio/audio-track'
import {config} from '#/core/config/config'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import type {ArticleToPlay} from '#/reader/web-edition/read-aloud'

import {canVoiceOverBeEnabled} from './can-voice-over'
import {voiceOver} from './voice-over'

async function play(track: AudioTrack, {manifest, singleTrackOnly}: ArticleToPlay) {
  const tracks = singleTrackOnly ? [track] : await getAllTracksForManifest(manifest)
  const place = tracks.findIndex(({id}) => id === track.id)
  return tracks.length > 0 && replaceTrackQueueAndPlay(tracks, Math.max(0, place))
}

/** Whether text-to-speech replaces a recording that doesn't exist or can't be loaded. */
function mayBeReadAloud({isHtmlBundle}: AManifest, hasTrack: boolean) {
  const {useWhenNoAudioInManifest, useWhenOffline} = config.textToSpeech
  const isWanted = (useWhenNoAudioInManifest && !hasTrack) || (useWhenOffline && !isInternetAccessible())
  return !isHtmlBundle && isWanted && canVoiceOverBeEnabled()
}

function readAloud() {
  if (audioPlayerInfo.getState().isPlayerVisible) reportAudio(EAnalyticsEvent.CLOSED_MEDIAPLAYER)
  closeAudioPlayer()
  voiceOver.startNewTrack()
}

/**
 * Plays the recording of an article, followed by those of the next articles. If that isn't possible, the device reads the article
 * on the screen aloud.
 */
export async function listenToArticle(article: ArticleToPlay) {
  const track = getTtsTrackFromManifest(article)
  if (track && (await play(track, article))) return
  if (mayBeReadAloud(article.manifest, !!track)) readAloud()
  else mediaPlayerAlert({hasInternet: isInternetAccessible()})
}
