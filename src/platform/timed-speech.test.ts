import {expect, test} from 'vitest'

import type {SpeechEvent} from './speech.types'
import {createTimedSpeech} from './timed-speech'

test('reports the position of each spoken word', async () => {
  const speech = createTimedSpeech(1)
  const events: SpeechEvent[] = []
  const finished = new Promise<void>(resolve =>
    speech.onEvent(event => {
      events.push(event)
      if (event.type === 'finish') resolve()
    }),
  )
  speech.speak('never heard', {language: 'en-GB'})
  speech.speak('two  words', {language: 'en-GB'})
  await finished
  speech.stop()
  expect(events).toEqual([{type: 'cancel'}, {type: 'progress', start: 0}, {type: 'progress', start: 5}, {type: 'finish'}])
})
