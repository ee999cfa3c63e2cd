import {expect, test, vi} from 'vitest'

import {makeManifest} from '#/catalogue/manifest/manifest-fixture'
import {parseManifestData} from '#/catalogue/manifest/parse-manifest'
import {config} from '#/core/config/config'
import {alertQueue} from '#/platform/alert-queue'
import {speech} from '#/platform/speech'

import {listenToArticle} from './listen-to-article'
import {voiceOver, voiceOverStore} from './voice-over'

const article = (name: string, sentences = 1) => ({
  originalTitle: name,
  trackTitle: name,
  report: () => undefined,
  content: Array.from({length: sentences}, (_, place) => `${name} sentence ${place} ${'and so on '.repeat(9)}ends.`).join(' '),
})
const state = voiceOverStore.getState
const spoken = vi.spyOn(speech, 'speak')

test('reads an article aloud to its end even if the user opens another article', async () => {
  voiceOver.updateArticleData(article('First', 20))
  voiceOver.startNewTrack()
  voiceOver.updateArticleData(article('Second'))
  await vi.waitFor(() => expect(state().isPlaying).toBe(false), 10_000)
  expect(spoken.mock.calls.map(([text]) => text).join(' ')).toMatch(/^First\. First sentence 0 .* sentence 19 .*ends\.$/)
  expect(state()).toMatchObject({activeArticleData: {trackTitle: 'Second'}, pausedAtChunk: 0})
})

test('resumes text-to-speech at the word where it was paused', async () => {
  voiceOver.updateArticleData(article('Long', 20))
  voiceOver.startNewTrack()
  await vi.waitFor(() => expect(state().pausedAtChunk).toBeGreaterThan(0), 10_000)
  await vi.waitFor(() => expect(state().progress).toBeGreaterThan(100), 10_000)
  voiceOver.pause()
  const {articleText, chunks, pausedAtChunk, isPlaying} = state()
  expect(isPlaying).toBe(false)
  voiceOver.resume()
  expect(articleText.slice(chunks[pausedAtChunk]![1])).toContain(spoken.mock.lastCall![0])
  expect(state().pausedAtChunk).toBe(pausedAtChunk)

  voiceOver.startNewTrack()
  expect(state()).toMatchObject({isPlaying: true, pausedAtChunk: 0})
  voiceOver.close()
  expect(state()).toMatchObject({isPlaying: false, chunks: []})
})

test("doesn't open an empty player for an article that is still loading", async () => {
  Object.assign(config.textToSpeech, {isEnabled: {ios: true, android: true, kindle: true}, defaultLanguage: 'en-GB'})
  const manifest = parseManifestData(makeManifest())
  const listen = () => listenToArticle({contentId: 1, pageNumber: 1, manifest, singleTrackOnly: true})
  voiceOver.updateArticleData(undefined)
  await listen()
  expect([state().isPlaying, alertQueue.getAll().length]).toEqual([false, 1])
  voiceOver.updateArticleData(article('First'))
  await listen()
  expect([state().isPlaying, alertQueue.getAll().length]).toEqual([true, 1])
  voiceOver.close()
})
