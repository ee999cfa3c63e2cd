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
  engine.speak(text, {
    language,
    onBoundary: (event: {charIndex: number}) => events.emit({type: 'progress', start: event.charIndex}),
    onDone: () => events.emit({type: 'finish'}),
    onStopped: () => events.emit({type: 'cancel'}),
    onError: () => events.emit({type: 'cancel'}),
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
