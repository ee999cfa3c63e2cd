import type {Speech, SpeechEvent} from './speech.types'
import {createEmitter} from './subscription'

const load = () => import('expo-speech')
const events = createEmitter<SpeechEvent>()

const silentSwitchIsIgnored = async () => {
  const {setAudioModeAsync} = await import('expo-audio')
  await setAudioModeAsync({playsInSilentMode: true})
}

let latest = 0

const start = async (text: string, language: string, order: number) => {
  await silentSwitchIsIgnored().catch(() => undefined)
  const engine = await load()
  await engine.stop()
  if (order !== latest) return
  // The end of a text is told late, when another may be spoken already.
  const tell = (event: SpeechEvent) => {
    if (order === latest) events.emit(event)
  }
  engine.speak(text, {
    language,
    onBoundary: (event: {charIndex: number}) => tell({type: 'progress', start: event.charIndex}),
    onDone: () => tell({type: 'finish'}),
    onStopped: () => tell({type: 'cancel'}),
    onError: () => tell({type: 'cancel'}),
  })
}

export const speech: Speech = {
  speak: (text, {language}) => void start(text, language, ++latest),
  stop: () => {
    latest++
    void load().then(engine => engine.stop())
  },
  onEvent: events.subscribe,
}
