import {expect, test} from 'vitest'

import {getPausedAtChunk, getVoiceOverText, mapArticleData, takeChunk} from './article-text'

test.each([
  ['Title', 'One ,two.Three', 'Title. One, two. Three.'],
  ['', 'Really!', 'Really! .'],
  ['Title', '', ''],
  ['', '', '.'],
  ['', '1,250,000 by 10:30 in 2025. 30 on 3.12.2026 ,7', '1,250,000 by 10:30 in 2025. 30 on 3.12.2026, 7.'],
])('prepares the title "%s" and the text "%s" for speech', (originalTitle, content, text) => {
  expect(mapArticleData({originalTitle, content}).articleText).toBe(text)
})

const sentence = `${'word '.repeat(19)}ends.`

test('splits a long text for speech at the end of sentences, without losing words', () => {
  const {articleText, chunks} = mapArticleData({originalTitle: '', content: Array(40).fill(sentence).join('\n')})
  const spoken: string[] = []
  for (let start = 0; start < chunks.length; start = takeChunk(chunks, start) + 1) {
    spoken.push(getVoiceOverText(articleText, chunks, start))
  }
  expect(spoken.every(text => text.length < 900 && text.endsWith('ends.'))).toBe(true)
  expect(spoken.length).toBe(5)
  expect(spoken.join(' ')).toBe(articleText)
})

test('splits a long text without punctuation at a space', () => {
  const {articleText, chunks} = mapArticleData({originalTitle: '', content: 'word '.repeat(400)})
  expect(getVoiceOverText(articleText, chunks, 0)).toMatch(/^(word ){179}word$/)
})

test('resumes text-to-speech at the start of the current word, and restarts the text after the last word', () => {
  const {chunks} = mapArticleData({originalTitle: '', content: 'one two three four.'})
  expect([0, 5, 8].map(progress => getPausedAtChunk(chunks, 0, progress))).toEqual([0, 1, 2])
  expect(getPausedAtChunk(chunks, 1, 4)).toBe(2)
  expect(getPausedAtChunk(chunks, 0, 16)).toBe(0)
})
