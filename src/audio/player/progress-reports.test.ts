import {expect, test, vi} from 'vitest'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {receiveEvents} from '#/core/events/report-event'
import {mockPlayer} from '#/platform/sound.node'

import {replaceTrackQueueAndPlay} from './queue'
import {trackPlayer} from './track-player'
import {skipToNext} from './transport'

interface PlayerEvent {
  event: string
  contextData: {mediaPlayerEventData: {progress: {position: number}}}
}

test('reports the progress of each track at the configured interval', async () => {
  Object.assign(config.audioPlayer, {analyticsProgressUpdateIntervalInSeconds: 10})
  const reportedPositions: number[] = []
  receiveEvents(async promisedEvent => {
    const {event, contextData} = (await promisedEvent) as unknown as PlayerEvent
    if (event === EAnalyticsEvent.MEDIAPLAYER_PROGRESS_UPDATE)
      reportedPositions.push(contextData.mediaPlayerEventData.progress.position)
  })
  const createTrack = (id: string) => ({id, url: `https://sounds.example/${id}.mp3`, title: id, artist: 'Somebody'})
  await replaceTrackQueueAndPlay([createTrack('A'), createTrack('B')])
  for (let second = 0; second < 25; second++) mockPlayer.pass(1)
  skipToNext()
  for (let second = 0; second < 12; second++) mockPlayer.pass(1)
  // After an error, the player loads the track again and continues at the same position.
  trackPlayer.stop()
  trackPlayer.play()
  for (let second = 0; second < 9; second++) mockPlayer.pass(1)
  await vi.waitFor(() => expect(reportedPositions).toEqual([10, 20, 10, 20]))
})
