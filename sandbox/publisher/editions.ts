import {readFileSync} from 'node:fs'
import path from 'node:path'

import {contentFolder, type Library} from '#sandbox/content/library'
import type {PageAreas} from '#sandbox/content/print/fit'
import type {Story} from '#sandbox/content/stories'

import {contentId, pageId, readContentId, readPageId} from './ids'
import {findPublication, type Package, type Publication} from './shelf'
import {type Sheet, sheetsOf} from './versions'

/** A tappable area of a page: an article, or an advertisement with a link. */
export interface Content {
  id: number
  story?: Story
  advert?: string
  area: PageAreas[number]
}

export interface EditionPage {
  id: number
  number: number
  /** Name of the page's files in `made/`. */
  key: string
  category: string
  contents: Content[]
}

export interface Edition {
  contentPackage: Package
  publication: Publication
  pages: EditionPage[]
}

export type Editions = ReturnType<typeof createEditions>

/** Looks up editions, pages and articles by their published ids. */
export function createEditions(shelf: Package[], library: Library) {
  const areas = JSON.parse(readFileSync(path.join(contentFolder, 'made/areas.json'), 'utf8')) as Record<string, PageAreas>

  function readPage(publication: Publication, {key, number: sheet}: Sheet, index: number): EditionPage {
    const {category, stories} = library.pages.get(key)!
    const whole = (area: PageAreas[number]) => area.advert && area.height > 99_000
    const contents = (areas[key] ?? []).flatMap((area, place) => {
      if (whole(area)) return []
      const story = stories.find(candidate => candidate.key === area.story)
      return [{id: contentId(publication.id, sheet, place + 1), story, advert: area.advert, area}]
    })
    // In print, articles are ordered from left to right. In digital formats, the page's main article comes first.
    const rank = ({story}: Content) => (story ? stories.indexOf(story) : stories.length)
    if (publication.format !== 'NewsPaper') contents.sort((a, b) => rank(a) - rank(b))
    return {id: pageId(publication.id, sheet), number: index + 1, key, category, contents}
  }

  function find(publicationId: number): Edition | undefined {
    const found = findPublication(shelf, publicationId)
    return (
      found && {
        ...found,
        pages: sheetsOf(found.publication).map((sheet, index) => readPage(found.publication, sheet, index)),
      }
    )
  }

  return {
    find,
    /** Returns today's newspaper, or that of an earlier day. */
    findPaper: (daysAgo: number) => find(shelf[daysAgo]!.publications[0]!.id)!,
    findPage(id: number) {
      const edition = find(readPageId(id).publication)
      const page = edition?.pages.find(candidate => candidate.id === id)
      return edition && page && {edition, page}
    },
    findContent(id: number) {
      const edition = find(readContentId(id).publication)
      const content = edition?.pages.flatMap(page => page.contents).find(candidate => candidate.id === id)
      return edition && content && {edition, content}
    },
  }
}
