/** A word and its position in the text. */
export type Word = readonly [word: string, start: number]

/** The maximum number of characters per call of the speech engine. */
const TTS_MAX_LENGTH = 900

const endsSentence = (word: string) => /[.!?]$/.test(word)

/**
 * Formats punctuation marks so that speech engines pause at them: directly after a word and followed by a space. Marks within
 * numbers stay as they are.
 */
const tidy = (content: string) =>
  (content.endsWith('.') ? content : `${content}.`)
    .replace(/(\d[,.:](?=\d))|\s*([,.!?:;)\]]+)(?!\s*$)\s*/g, (_, inNumber, marks) => inNumber ?? `${marks} `)
    .replace(/ {2,}/g, ' ')

export function mapArticleData({originalTitle, content: told}: {originalTitle: string; content: string}) {
  const content = told.trim()
  const body = originalTitle && !content ? '' : tidy(content)
  const articleText = originalTitle && body ? `${originalTitle}. ${body}` : body
  const chunks: Word[] = Array.from(articleText.matchAll(/\S+/g), ({0: word, index}) => [word, index])
  return {articleText, chunks}
}

/**
 * Returns the index of the last word that fits into one text-to-speech request that starts with the word at `startIndex`. If
 * possible, this word ends a sentence.
 */
export function takeChunk(words: readonly Word[], startIndex: number) {
  const limit = (words[startIndex]?.[1] ?? 0) + TTS_MAX_LENGTH
  const beyond = words.findIndex(([, start]) => start >= limit)
  if (beyond < 0) return words.length - 1
  const end = words.findLastIndex(
    ([word, start], index) => index > startIndex && index < beyond && endsSentence(word) && start + word.length < limit,
  )
  return end < 0 ? Math.max(startIndex, beyond - 1) : end
}

export function getVoiceOverText(articleText: string, words: readonly Word[], startIndex: number) {
  const [, from = 0] = words[startIndex] ?? []
  const [last = '', start = 0] = words[takeChunk(words, startIndex)] ?? []
  return articleText.slice(from, start + last.length)
}

/**
 * Returns the index of the word that is `progress` characters after the start of the word at `startIndex`. For the last word,
 * returns 0, so that the article starts again from the beginning.
 */
export function getPausedAtChunk(words: readonly Word[], startIndex: number, progress: number) {
  const position = (words[startIndex]?.[1] ?? 0) + progress
  const next = words.findIndex(([, start]) => start > position)
  return Math.max(0, next - 1)
}
