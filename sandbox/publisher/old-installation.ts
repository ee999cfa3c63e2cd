/*
 * Builds the stored state that an old app version would leave in a browser, for one fixed issue
 * dated 12 days before this module was loaded. The issue becomes an edition, and the current
 * manifest and page code produce its data, which is then cut down to the older shape. The version
 * picks one of two state layouts, while the downloaded files are the same for both. Storage keys,
 * file paths and the manifest share one issue id and one engine number, so these must stay in
 * step.
 */
import {readFileSync} from 'node:fs'
import path from 'node:path'

import {unzipSync} from 'fflate'

import {contentFolder, type Library} from '#sandbox/content/library'
import {isColumn} from '#sandbox/content/stories'
import {editionPage} from '#sandbox/publisher/files/edition-page'
import {manifest} from '#sandbox/publisher/files/manifest'

import {createEditions, type Edition, type EditionPage} from './editions'
import {coverPageId, itemId} from './ids'
import {daysFrom} from './publication-days'
import {demoReaders, type Reader} from './readers'
import {mainDownloadToken, type Package} from './shelf'

/** The data that an old app version has stored in a browser: strings by storage key, and base64-encoded files by path. */
export interface Installation {
  items: Record<string, string>
  files: Record<string, string>
}

const engine = '9'
/**
 * Serves as package id and publication id alike. Page ids follow from it: the cover is 410001.
 */
const id = 4100
const [reader] = demoReaders as [Reader]

/**
 * The issue that the old app version has downloaded. It is no longer published. In old versions, an issue and its publication had
 * the same id.
 */
const issue: Package = {
  id,
  tokens: [mainDownloadToken],
  day: daysFrom(new Date(), -12),
  version: 1,
  titleId: 11,
  titlePosition: 1,
  publications: [{id, name: 'The Quillet', type: 'Main', format: 'TabletOptimized', edition: 'webview'}],
}

/** The manifest in the format used before manifests had versions. */
function oldManifest(edition: Edition, origin: string) {
  // What is not picked here, such as `manifestVersion`, `format` and `publicationAssets`, is left
  // out of the old form. The pages lose their `pageAssets` too.
  const {contentPackageId, publicationId, publicationName, publicationDate, pages} = manifest(edition, origin)
  return {
    contentPackageId,
    publicationId,
    publicationName,
    publicationDate,
    nextGenReaderVersion: Number(engine),
    pages: pages.map(({pageAssets: _, ...page}) => page),
  }
}

/** Returns the images of a page as pairs: the file name that the page uses, and the source file in `made/`. */
const picturesOf = ({contents}: EditionPage) =>
  contents.flatMap(({id: content, story}) => [
    ...(story?.scene ? [[`Image-${itemId(content, 'picture')}.jpg`, `pictures/${story.key}-large.jpg`] as const] : []),
    ...(story && isColumn(story)
      ? [[`Image-${itemId(content, 'author')}.png`, `pictures/${story.key}-author.png`] as const]
      : []),
  ])

function filesOf(edition: Edition, origin: string) {
  const folder = `documents/data/data/DaziDar/NG_${engine}`
  const readMade = (name: string) => readFileSync(path.join(contentFolder, 'made', name))
  // The `!` relies on an edition with at least one page; an empty one would throw here.
  const files: Record<string, Uint8Array> = {
    [`documents/data/thumbs/preview-${coverPageId(id)}.jpg`]: readMade(`pages/${edition.pages[0]!.key}-large.jpg`),
  }
  for (const [name, content] of Object.entries(unzipSync(readMade('reader.zip')))) {
    // Names ending in a slash are folder entries of the ZIP and have no content to store.
    if (!name.endsWith('/')) files[`${folder}/${name}`] = content
  }
  // The pages must lie exactly one folder below the engine, because they load their script and
  // style through `..`. Their pictures are named without a folder, so they have to lie beside
  // them, under the names that `picturesOf` gives.
  for (const page of edition.pages) {
    files[`${folder}/${id}/page-${page.id}.html`] = Buffer.from(editionPage(edition, page, origin))
    files[`${folder}/${id}/preview-${page.id}.jpg`] = readMade(`pages/${page.key}-large.jpg`)
    for (const [name, picture] of picturesOf(page)) files[`${folder}/${id}/${name}`] = readMade(picture)
  }
  // The result has to be strings, so the bytes are encoded at the very end, after both ZIP entries
  // and generated pages are in the map.
  return Object.fromEntries(Object.entries(files).map(([name, content]) => [name, Buffer.from(content).toString('base64')]))
}

const facts = () => {
  const publicationDate = `${issue.day}T00:00:00`
  return {
    contentPackageExpirationDate: '2099-01-01T00:00:00Z',
    contentPackagePublishTime: publicationDate,
    publicationDate,
    version: issue.version,
    status: 'OK',
    thumbnailId: coverPageId(id),
  }
}

const purging = {isPurgeByDate: true, days: 28, number: 0}
const done = {isDownloaded: true, isUnzipped: true}
const session = {isLoading: false, userId: 12}
const user = {loggedIn: true, email: reader.email, name: reader.name}
/**
 * The three values derive from one number: 4201 gives `Q-4201` and `R-4201`.
 */
const subscription = {
  subscriptionID: reader.subscriptionId,
  subscriptionReference: `Q-${reader.subscriptionId}`,
  subscriptionUserReference: `R-${reader.subscriptionId}`,
}

/**
 * Layout for versions below 14. The manifest is part of the state, under `publications`, and
 * downloads are recorded by package.
 */
const oldest = (old: object) => ({
  contentPackages: {list: {[id]: facts()}},
  contentPackagePublications: {[id]: {contentPackagePublication: [{publicationID: id, publicationName: 'The Quillet'}]}},
  download: {contentPackages: {[id]: done}, contentPackageThumbs: {[id]: done}, nextGen: {[engine]: done}},
  publications: {[id]: old},
  userInfo: {session, user, subscription},
  settings: {fontScale: 1.3, purging},
})

function latest() {
  // The later layout renames these three: the date becomes `contentPackagePublicationDate`, the
  // status `publishStatus`, and the thumbnail id `thumbnailPublicationPageId`, which is set on the
  // publication but not on its package.
  const {publicationDate, status, thumbnailId, ...others} = facts()
  const common = {...others, contentPackageId: String(id), contentPackagePublicationDate: publicationDate, publishStatus: status}
  const identifier = {contentPackageId: String(id), publicationId: String(id), downloadToken: mainDownloadToken}
  const publication = {
    ...common,
    ...identifier,
    publicationName: 'The Quillet',
    publicationType: 'Main',
    publicationTitleFormat: 'TabletOptimized',
    thumbnailPublicationPageId: thumbnailId,
    promoted: false,
    priority: 1,
    shelfDate: null,
  }
  // Publications are nested by download token, then package id, then publication id; the last two
  // are equal here. Downloads are recorded by publication, and thumbnails by the id of the cover
  // page instead of the package.
  return {
    contentPackagePublications: {
      isLoading: false,
      dict: {[mainDownloadToken]: {[id]: {...common, publications: {[id]: publication}}}},
    },
    download: {
      publications: {[id]: {...identifier, ...done, version: 1}},
      publicationThumbs: {[coverPageId(id)]: done},
      nextGen: {[engine]: done},
    },
    userInfo: {session, user, subscription: {...subscription, authenticationProvider: 'EMAIL_PASSWORD'}},
    settings: {fontScale: 1.25, purging},
    appNavigation: {onboardingFlowFinished: true},
    discovery: {seen: ['podcastsDiscovery', 'darkMode', 'searchDiscovery', 'replica']},
    pushNotification: {subscribedTopics: [], serverSyncNeeded: false},
  }
}

/**
 * Returns the stored data of an old app version. `version` is the version of its persisted state: 1 is the oldest, 28 the last
 * one before the current version.
 */
export function createInstallation(library: Library, origin: string, version: number): Installation {
  // The `!` holds as long as the edition can be found under `id`, which the issue gives to its
  // single publication.
  const edition = createEditions([issue], library).find(id)!
  const old = oldManifest(edition, origin)
  // Version 13 still gets the oldest layout, 14 the later one. The check for the separate manifest
  // item below must use the same limit: otherwise the manifest would be stored twice or not at
  // all.
  const state = {...(version < 14 ? oldest(old) : latest()), _persist: {version, rehydrated: true}}
  // Each slice becomes a JSON string of its own, and the object of these strings is encoded once
  // more below. Whoever reads the item has to parse twice: first the whole, then the slice.
  const texts = Object.entries(state).map(([name, slice]) => [name, JSON.stringify(slice)])
  return {
    items: {
      'persist:persisted': JSON.stringify(Object.fromEntries(texts)),
      ...(version < 14 ? {} : {[`ORBELZKMZKQ_publication_manifest_${id}`]: JSON.stringify(old)}),
    },
    files: filesOf(edition, origin),
  }
}
