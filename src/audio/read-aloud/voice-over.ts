import {createStore} from 'zustand/vanilla'

import {audioPlayerStore} from '#/audio/audio-player-store'
import {config} from '#/core/config/config'
import {speech} from '#/platform/speech'
import type {SpeechEvent} from '#/platform/speech.types'
import type {ArticleInView} from '#/reader/web-edition/read-aloud'

import {getPausedAtChunk, getVoiceOverText, mapArticleData, takeChunk, type Word} from './article-text'

interface VoiceOverState {
  isPlaying: boolean
  /** The article on the screen, as last reported by its page. */
  openedArticleData?: ArticleInView
  /** The article that is being read aloud. */
  activeArticleData?: ArticleInView
  articleText: string
  chunks: Word[]
  /** Index of the first word in the current text-to-speech request. While paused, the index of the word at which to resume. */
  pausedAtChunk: number
  /** The number of characters between the word at `pausedAtChunk` and the current word. */
  progress: number
}

const silent = {isPlaying: false, pausedAtChunk: 0, progress: 0}
const nothing = {...silent, activeArticleData: undefined, articleText: '', chunks: []}

export const voiceOverStore = createStore<VoiceOverState>(() => nothing)
const {getState, setState} = voiceOverStore

const prepare = (article?: ArticleInView) =>
  article ? {activeArticleData: article, ...mapArticleData(article)} : {activeArticleData: undefined, articleText: '', chunks: []}

function speakFrom(pausedAtChunk: number) {
  const {articleText, chunks} = getState()
  setState({isPlaying: true, pausedAtChunk, progress: 0})
  speech.speak(getVoiceOverText(articleText, chunks, pausedAtChunk), {language: config.textToSpeech.defaultLanguage})
}

/** If another article is on the screen, prepares it to be read next. */
function finish() {
  const {openedArticleData, activeArticleData} = getState()
  setState({...silent, ...(openedArticleData && openedArticleData !== activeArticleData && prepare(openedArticleData))})
}

function stop(state: Partial<VoiceOverState>) {
  const {isPlaying} = getState()
  // `speech.stop()` emits an event, which is ignored because the new state is set first.
  setState(state)
  if (isPlaying) speech.stop()
}

/** Reads articles aloud with the device's speech engine, one at a time. */
export const voiceOver = {
  updateArticleData: (article?: ArticleInView) => setState({openedArticleData: article && {...article}}),
  startNewTrack: () => {
    stop({...silent, ...prepare(getState().openedArticleData)})
    audioPlayerStore.setState({isVoiceOverVisible: true})
    speakFrom(0)
  },
  resume: () => {
    if (getState().chunks.length) speakFrom(getState().pausedAtChunk)
  },
  pause: () => {
    const {chunks, pausedAtChunk, progress} = getState()
    stop({...silent, pausedAtChunk: getPausedAtChunk(chunks, pausedAtChunk, progress)})
  },
  close: () => {
    stop(nothing)
    audioPlayerStore.setState({isVoiceOverVisible: false})
  },
}

function follow(event: SpeechEvent) {
  const {isPlaying, chunks, pausedAtChunk} = getState()
  if (!isPlaying) return
  if (event.type === 'progress') return setState({progress: event.start})
  // `cancel` means that something else on the device has interrupted the speech engine.
  if (event.type === 'cancel') return voiceOver.pause()
  const end = takeChunk(chunks, pausedAtChunk)
  if (end < chunks.length - 1) speakFrom(end + 1)
  else finish()
}

speech.onEvent(follow)
