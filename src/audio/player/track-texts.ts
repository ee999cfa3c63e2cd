import {t} from '#/i18n/translate'

import type {QueuedTrack} from './queued-track'

const textOf = (key: 'playerTitle' | 'playerSubtitle') => (track?: QueuedTrack) =>
  track ? t(`modals.audioPlayer.${key}`, track.translationData) : ''

export const getTrackTitle = textOf('playerTitle')
export const getTrackSubtitle = textOf('playerSubtitle')
