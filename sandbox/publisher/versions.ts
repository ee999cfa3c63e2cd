import {editions} from '#sandbox/content/editions'
import {Refusal} from '#sandbox/http/handler'

import {findPublication, type Package, type Publication} from './shelf'

/**
 * A printed page in an edition. It keeps its number when pages are added or removed before it, and the number is never reused in
 * this edition.
 */
export interface Sheet {
  number: number
  /** Name of the page's files in `made/`. */
  key: string
}

export const versionChanges = ['replace', 'add', 'remove', 'engine'] as const
export type VersionChange = (typeof versionChanges)[number]

/**
 * Versions of the reader engine, the script that renders digital editions. The app unpacks each edition into the folder of its
 * engine version.
 */
export const engines = ['16', '17'] as const

export const engineOf = ({engine}: Publication) => engine ?? engines[0]

export const sheetsOf = ({sheets, edition}: Publication): Sheet[] =>
  sheets ?? editions[edition].map((key, index) => ({number: index + 1, key}))

const LAST_NUMBER = 99

/**
 * Returns a new page for a later version of an edition. If the new page becomes the first one, it must be a front page, because
 * only front pages exist in the small size that the kiosk needs.
 */
function lateSheet(publication: Publication, isFront: boolean): Sheet {
  const sheets = sheetsOf(publication)
  const number = (publication.lastNumber ?? sheets.length) + 1
  if (number > LAST_NUMBER) throw new Refusal(400, {error: 'This edition has no page numbers left.'})
  publication.lastNumber = number
  const late = [...editions.proof, ...editions.lantern].filter(key => key.endsWith('-1') === isFront)
  const unused = late.find(key => !sheets.some(sheet => sheet.key === key))
  return {number, key: unused ?? late[number % late.length]!}
}

const changes: Record<VersionChange, (publication: Publication, place: number) => void> = {
  replace(publication, place) {
    publication.sheets = sheetsOf(publication).with(place - 1, lateSheet(publication, place === 1))
  },
  add(publication, place) {
    publication.sheets = sheetsOf(publication).toSpliced(place, 0, lateSheet(publication, false))
  },
  remove(publication, place) {
    if (place === 1) throw new Refusal(400, {error: 'The front page can be replaced, but not removed.'})
    publication.sheets = sheetsOf(publication).toSpliced(place - 1, 1)
  },
  engine(publication) {
    if (publication.format === 'HtmlBundle')
      throw new Refusal(400, {error: 'This edition contains its own reader engine, which can’t be changed.'})
    publication.engine = engines.find(engine => engine !== engineOf(publication))
  },
}

/**
 * Publishes new versions of editions, as newspapers do during the night. Files that only the previous version used are no longer
 * available.
 */
export function createVersions(shelf: Package[]) {
  return {
    /** `page` is the page to replace or remove, or the page after which a new one is inserted. */
    publish(publicationId: number, change: VersionChange, page?: number) {
      const found = findPublication(shelf, publicationId)
      if (!found) throw new Refusal(404, {error: `There is no publication ${publicationId}.`})
      const {contentPackage, publication} = found
      const {length} = sheetsOf(publication)
      const place = page ?? Math.min(2, length)
      if (!(place >= 1 && place <= length)) throw new Refusal(400, {error: `This edition has no page ${page}.`})
      changes[change](publication, place)
      contentPackage.version++
    },
    /** Restores the original pages. The app receives them as another new version. */
    goBack() {
      for (const contentPackage of shelf) {
        const changed = [...contentPackage.publications, ...(contentPackage.otherFormats ?? [])].filter(
          ({sheets, engine}) => sheets ?? engine,
        )
        for (const publication of changed) publication.sheets = publication.engine = undefined
        if (changed.length) contentPackage.version++
      }
    },
  }
}
