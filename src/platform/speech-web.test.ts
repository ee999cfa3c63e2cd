import {expect, test, vi} from 'vitest'

import type {SpeechEvent} from './speech.types'

test.each(['en-GB', 'nl-BE'])("Chrome's online voices read a long text in %s to its end", async language => {
  vi.resetModules()
  vi.useFakeTimers()
  let endTimer: NodeJS.Timeout
  let idleTimer: NodeJS.Timeout
  const handleEvent = () => {
    clearTimeout(idleTimer)
    // The voice falls silent.
    idleTimer = setTimeout(() => clearTimeout(endTimer), 14_000)
  }
  const speechSynthesis = {
    getVoices: () => [
      {name: 'Microsoft Zira', lang: 'en-US', localService: true},
      {name: 'Google UK English Female', lang: 'en-GB', localService: false},
      {name: 'Google Nederlands', lang: 'nl-NL', localService: false},
    ],
    speak: (utterance: SpeechSynthesisUtterance) => {
      endTimer = setTimeout(() => utterance.onend?.({} as never), 60_000)
      handleEvent()
    },
    pause: () => undefined,
    resume: handleEvent,
  }
  vi.stubGlobal('window', {})
  vi.stubGlobal('speechSynthesis', speechSynthesis)
  vi.stubGlobal('SpeechSynthesisUtterance', Object)
  const {speech} = await import('./speech.web')
  const events: SpeechEvent[] = []
  speech.onEvent(event => events.push(event))
  speech.speak('A long text', {language})
  vi.advanceTimersByTime(60_000)
  expect(events).toEqual([{type: 'finish'}])
})
