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

const createTrack = (id: string) => ({id, url: `https://sounds.example/${id}.mp3`, title: id, artist: 'Somebody'})

const playSeconds = (seconds: number) => {
  for (let second = 0; second < seconds; second++) mockPlayer.pass(1)
}

test('reports the progress of each track at the configured interval', async () => {
  Object.assign(config.audioPlayer, {analyticsProgressUpdateIntervalInSeconds: 10})
  const reportedPositions: number[] = []
  receiveEvents(async promisedEvent => {
    const {event, contextData} = (await promisedEvent) as unknown as PlayerEvent
    if (event === EAnalyticsEvent.MEDIAPLAYER_PROGRESS_UPDATE)
      reportedPositions.push(contextData.mediaPlayerEventData.progress.position)
  })
  await replaceTrackQueueAndPlay([createTrack('A'), createTrack('B')])
  playSeconds(25)
  skipToNext()
  playSeconds(12)
  // After an error, the player loads the track again and continues at the same position.
  trackPlayer.stop()
  trackPlayer.play()
  playSeconds(9)
  await vi.waitFor(() => expect(reportedPositions).toEqual([10, 20, 10, 20]))

  reportedPositions.length = 0
  await replaceTrackQueueAndPlay([createTrack('C'), createTrack('D')])
  playSeconds(mockPlayer.duration)
  playSeconds(12)
  await vi.waitFor(() => expect(reportedPositions).toEqual([10, 20, 30, 40, 50, 60, 10]))
})
