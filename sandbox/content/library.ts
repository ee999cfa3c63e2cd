import {readdirSync, readFileSync} from 'node:fs'
import path from 'node:path'
import {fileURLToPath} from 'node:url'

import {type PrintedPage, readPages, type Story} from './stories'

export const contentFolder = path.dirname(fileURLToPath(import.meta.url))

/**
 * Reads all pages from the text files of the editions. The key of a page consists of file name and page number, such as
 * `harbour-3`. References to stories in other files are resolved.
 */
export function readLibrary() {
  const folder = path.join(contentFolder, 'text')
  const texts = readdirSync(folder)
    .sort()
    .map(file => ({name: path.parse(file).name, pages: readPages(readFileSync(path.join(folder, file), 'utf8'))}))
  const stories = new Map<string, Story>()
  for (const {pages} of texts) {
    for (const story of pages.flatMap(page => page.stories)) if (!story.key.startsWith('@')) stories.set(story.key, story)
  }
  const resolve = (story: Story) => {
    if (!story.key.startsWith('@')) return story
    const named = stories.get(story.key.slice(1))
    if (!named) throw new Error(`There is no story "${story.key}".`)
    return named
  }
  const pages = new Map<string, PrintedPage>()
  for (const text of texts) {
    text.pages.forEach((page, index) => pages.set(`${text.name}-${index + 1}`, {...page, stories: page.stories.map(resolve)}))
  }
  return {pages, stories}
}

export type Library = ReturnType<typeof readLibrary>
