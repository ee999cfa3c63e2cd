import type {AManifest} from '#/catalogue/manifest/manifest'
import {ManifestV1} from '#/catalogue/manifest/manifest-v1'
import {getMetadata, loadCoordinates} from '#/catalogue/metadata-files'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {Store} from '#/core/store/store'
import {doubtFiles} from '#/downloads/actions'
import type {Doubt} from '#/downloads/download.types'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {DownloadableCoordinates, DownloadableMetaData} from '#/downloads/files/downloadable-json'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'
import {read} from '#/downloads/state/read-state'

/*
 * Whatever answers in place of the storage, say "We are back soon", may have got into an edition. Files that look like it
 * are fetched once more, and stay if they come back the same: that neither fails nor closes an edition.
 */

const HOUR = 60 * 60 * 1000

const getDoubts = (publicationId: string) => read(({download}) => download.publications[publicationId])?.doubts

type NamedFile = Pick<ADownloadableFile, 'stateId'> & {pubIdentifier: Pick<PublicationIdentifier, 'publicationId'>}
const getDoubt = ({pubIdentifier: {publicationId}, stateId}: NamedFile) => getDoubts(publicationId)?.[stateId]

const tell = (publicationId: string, doubts: Record<string, Doubt | undefined>) =>
  Store.dispatch(doubtFiles({publicationId, doubts}))

/** Such an answer may last a while: what came back the same within the hour is asked for a last time after it. */
const isOpen = ({since, returned}: Doubt) => !returned || (returned - since < HOUR && Date.now() - returned > HOUR)

export function isInDoubt(file: NamedFile) {
  const doubt = getDoubt(file)
  return Boolean(doubt && isOpen(doubt))
}

/** Those that a page needs. */
export const findDoubtfulFiles = (manifest: AManifest, publicationPageId?: number) =>
  manifest instanceof ManifestV1 ? getAllDownloadableAssets(manifest, {publicationPageId}).filter(isInDoubt) : []

/** Whether a file in doubt has come back as it was. */
export const isBackAsBefore = (file: ADownloadableFile, digest: string) => getDoubt(file)?.digest === digest

/** For a file that can't be had any more: it would be asked for at every opening. */
export async function countAsReturned(file: ADownloadableFile) {
  const doubt = getDoubt(file)
  if (doubt) await tell(file.pubIdentifier.publicationId, {[file.stateId]: {...doubt, returned: Date.now()}})
}

/** Which page of the edition on its way was the first with these bytes. */
const firstPages = new Map<string, string>()

/** Each download compares its own pages. */
export const forgetPages = () => firstPages.clear()

function findTwin({pubIdentifier: {publicationId}, stateId}: ADownloadableFile, digest: string) {
  const key = `${publicationId} ${digest}`
  const first = firstPages.get(key) ?? stateId
  firstPages.set(key, first)
  return first === stateId ? undefined : first
}

export const doubtFile = ({pubIdentifier: {publicationId}, stateId}: ADownloadableFile, digest: string) =>
  tell(publicationId, {[stateId]: {digest, since: Date.now()}})

/**
 * For a text that has arrived. A page is in doubt if it is strange, and so are two with the same bytes, unless the storage
 * names their checksum.
 */
export async function weighText(
  file: ADownloadableFile,
  digest: string,
  {isStrange, hasChecksum}: {isStrange: boolean; hasChecksum: boolean},
) {
  const {stateId} = file
  const {publicationId} = file.pubIdentifier
  const doubts = getDoubts(publicationId)
  const known = doubts?.[stateId]
  // Something else's answer may tell the time, and so never be the same.
  const isBack = known && (known.digest === digest || (isStrange && isOpen(known)))
  if (isBack) return tell(publicationId, {[stateId]: {digest, since: known.since, returned: Date.now()}})
  const twin = hasChecksum || file.getExtension() !== 'html' ? undefined : findTwin(file, digest)
  const doubt = isStrange || twin !== undefined ? {digest, since: Date.now()} : undefined
  if (twin !== undefined && doubts?.[twin]?.digest !== digest) return tell(publicationId, {[stateId]: doubt, [twin]: doubt})
  if (doubt || known) return tell(publicationId, {[stateId]: doubt})
}

/** Whether the metadata or the areas of an edition are what they should be; true for all other files. */
export async function canBeRead(file: ADownloadableFile) {
  if (file instanceof DownloadableMetaData) return Boolean(await getMetadata(file.resultingPath))
  return !(file instanceof DownloadableCoordinates) || Boolean(await loadCoordinates(file.resultingPath))
}
