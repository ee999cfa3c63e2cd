/** A word and where it starts in the text. */
export type Word = readonly [word: string, start: number]

/** Characters that the device is given to speak at a time. */
const TTS_MAX_LENGTH = 900

const endsSentence = (word: string) => /[.!?]$/.test(word)

/** Voices pause only at marks that stand directly behind a word and before a blank. Those within a number belong to it. */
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

/** The last word of what is spoken in one go from a word on: up to the end of a sentence, where there is one. */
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

/** The word being spoken `progress` characters behind the start of another; 0 in the last word, from where there is nothing left to hear. */
export function getPausedAtChunk(words: readonly Word[], startIndex: number, progress: number) {
  const position = (words[startIndex]?.[1] ?? 0) + progress
  const next = words.findIndex(([, start]) => start > position)
  return Math.max(0, next - 1)
}
