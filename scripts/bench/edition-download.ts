/*
 * Compares the app's download of an edition with plain transfers of the same files. Each run lets
 * the app download first, because the manifest it receives supplies the addresses for the two
 * plain fetches that follow. The results are ratios of these times. All runs share one phone and
 * one counter of state writes, so they have to take place one after the other.
 */
import {requestDownload} from '#/backend/downloads/download-authorisation'
import {getDownloadCredentials} from '#/backend/downloads/download-credentials'
import {EDownloadType} from '#/backend/downloads/download-enums'
import {getCookies, getFileAddressPatterns} from '#/backend/downloads/download-session'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {setPublication} from '#/downloads/actions'
import {DownloadableContentAsset} from '#/downloads/files/downloadable-content-asset'
import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {DownloadableMetaData} from '#/downloads/files/downloadable-json'
import {getAllDownloadableAssets} from '#/downloads/files/edition-files'
import {getJsonUrl} from '#/downloads/files/file-addresses'
import {archivePublicationsWithIds} from '#/downloads/lifecycle/archive'
import {purgeNextGen} from '#/downloads/lifecycle/reader-engines'
import {edition, startPhone} from '#/downloads/phone-fixture'
import {selectPublicationIsReady} from '#/downloads/state/readiness-selectors'
import {files} from '#/platform/files'

const PAGES_TO_READ = 2

async function timed(work: () => Promise<unknown>) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/**
 * Baseline: fetches the edition's files directly, with as many workers as the app and into the same storage. The sets are fetched
 * one after the other, because the URLs in each set are only known from files of the previous one.
 */
async function fetchPlainly(id: PublicationIdentifier, sets: string[][], workers: number) {
  // The time in the name gives each fetch a folder of its own, so the second one doesn't write
  // over the files of the first.
  const folder = `${files.documentsFolder}plain-${Date.now()}`
  await files.makeFolder(folder)
  // These requests count towards the baseline's time. The credentials have to come before the
  // files, whose transfers send the session's cookies.
  await requestDownload(id.contentPackageId, EDownloadType.MANUAL_DOWNLOAD, {paymentMethod: 'unknown'})
  await getDownloadCredentials()
  for (const [number, addresses] of sets.entries()) await fetchSet(addresses, workers, `${folder}/${number}-`)
}

async function fetchSet(addresses: string[], workers: number, prefix: string) {
  const waiting = addresses.map((address, index) => ({address, target: prefix + index}))
  // The workers share one queue. Taking a file from it is synchronous, so no two workers get the
  // same one, and a worker ends when the queue is empty. A failed transfer rejects the whole set.
  const work = async () => {
    for (let file = waiting.shift(); file; file = waiting.shift()) {
      await files.createTransfer(file.address, file.target, {headers: {Cookie: getCookies()}}).start()
    }
  }
  await Promise.all(Array.from({length: workers}, work))
}

/** Returns the URLs of all files of an edition, and the URLs of the files that its first pages need. */
function getAddresses(manifest: AManifest) {
  const name = `GetPublicationManifest-${manifest.contentPackageId}-${manifest.publicationId}`
  const manifestAddress = getJsonUrl(getFileAddressPatterns()!, name)
  const all = getAllDownloadableAssets(manifest)
  const firstPages = manifest.pages
    .slice(0, PAGES_TO_READ)
    .flatMap(({publicationPageId}) => getAllDownloadableAssets(manifest, {publicationPageId}))
  // Content assets don't count as needed for reading the first pages, so the baseline for the
  // readable time leaves them out.
  const needed = firstPages.filter(file => !(file instanceof DownloadableContentAsset))
  const metadata = all.find(file => file instanceof DownloadableMetaData)!.downloadUrl
  const inOrder = (list: ADownloadableFile[]) => {
    // The set removes files that several pages share. The metadata is taken out because it has a
    // step of its own: the files m, a, b, a with m as metadata become the steps manifest, m, and
    // then a and b.
    const rest = new Set(list.map(file => file.downloadUrl).filter(address => address !== metadata))
    return [[manifestAddress], [metadata], [...rest]]
  }
  return {whole: inOrder(all), readable: inOrder(needed)}
}

function countStateWrites() {
  let writes = 0
  // Replaces the method on the shared object, so moves made anywhere in the app pass through here.
  // Only those into the folder of the persisted state are counted, and each is still carried out.
  const move = files.move
  files.move = (from, to) => {
    if (to.includes('/persistStore/')) writes++
    return move(from, to)
  }
  return () => writes
}

/**
 * Returns a function that downloads an edition in the app and then fetches its files directly, several times. The first run is a
 * warm-up and doesn't count.
 */
export async function prepareComparison() {
  const phone = await startPhone()
  await phone.signOn()
  const id = edition(5100, 7100)
  // The baseline gets the app's own number of parallel transfers, so that the ratio doesn't merely
  // reflect a different degree of parallelism.
  const workers = phone.read(state => state.devSettings.numberOfConcurrentTasks)
  const getStateWrites = countStateWrites()

  async function run() {
    const writesBefore = getStateWrites()
    const start = performance.now()
    let readable = 0
    // Has to be set up before the download starts, or the action with the manifest could pass
    // unnoticed.
    const known = phone.next(setPublication.match)
    const isReadable = known.then(async action => {
      const {manifest} = (action as ReturnType<typeof setPublication>).payload
      // Tests the state before waiting, in case the pages are ready already, and again after each
      // change.
      while (!phone.read(selectPublicationIsReady(id, manifest, PAGES_TO_READ))) await phone.change()
      readable = performance.now() - start
      return manifest
    })
    const whole = await timed(() => phone.download(id))
    // The watcher has run alongside the download. Waiting for it here ensures that the readable
    // time is set before the ratio is computed.
    const addresses = getAddresses(await isReadable)
    // Writes out state that is still pending, so that it counts towards this run and not the next.
    await phone.persistor.flush()
    const writes = getStateWrites() - writesBefore
    const plainWhole = await timed(() => fetchPlainly(id, addresses.whole, workers))
    const plainReadable = await timed(() => fetchPlainly(id, addresses.readable, workers))
    // Clears away the edition, so that the next run has to download it again.
    await archivePublicationsWithIds([id])
    await purgeNextGen()
    // A download of 3000 ms against a plain fetch of 2400 ms gives 1.25. The raw times are
    // included for the detailed output.
    return {
      whole: whole / plainWhole,
      readable: readable / plainReadable,
      writes,
      times: {whole, plainWhole, readable, plainReadable},
    }
  }

  return async (runs: number) => {
    await run()
    const results = []
    for (let number = 0; number < runs; number++) results.push(await run())
    return results
  }
}
