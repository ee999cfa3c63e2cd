import type {Speech} from './speech.types'
import {createTimedSpeech} from './timed-speech'

export const speech: Speech = createTimedSpeech(1)
