import {editions} from '#sandbox/content/editions'
import {Refusal} from '#sandbox/http/exchange'

import {findPublication, type Package, type Publication} from './shelf'

/** A printed page in an edition. Its number stays with it wherever it stands, and no other page of the edition gets it. */
export interface Sheet {
  number: number
  /** Names the printed page in the made files. */
  key: string
}

export const versionChanges = ['replace', 'add', 'remove', 'engine'] as const
export type VersionChange = (typeof versionChanges)[number]

/** Versions of the reader engine that editions ask for; the folder of each edition lies in its engine's. */
export const engines = ['16', '17'] as const

export const engineOf = ({engine}: Publication) => engine ?? engines[0]

export const sheetsOf = ({sheets, edition}: Publication): Sheet[] =>
  sheets ?? editions[edition].map((key, index) => ({number: index + 1, key}))

const LAST_NUMBER = 99

/** A page that came too late for the first version. Only front pages are printed small enough for the kiosk. */
function lateSheet(publication: Publication, isFront: boolean): Sheet {
  const sheets = sheetsOf(publication)
  const number = (publication.lastNumber ?? sheets.length) + 1
  if (number > LAST_NUMBER) throw new Refusal(400, {error: 'This edition has had all the pages that it can have.'})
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
    if (place === 1) throw new Refusal(400, {error: 'An edition keeps a front page; replace it.'})
    publication.sheets = sheetsOf(publication).toSpliced(place - 1, 1)
  },
  engine(publication) {
    if (publication.format === 'HtmlBundle') throw new Refusal(400, {error: 'This edition has its engine within it.'})
    publication.engine = engines.find(engine => engine !== engineOf(publication))
  },
}

/** Newspapers bring out an edition again during the night; what it was before can't be fetched any more. */
export function createVersions(shelf: Package[]) {
  return {
    /** The page is the one that is replaced or taken away, or behind which one is added. */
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
    /** The first pages again. For readers this is a further version. */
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
