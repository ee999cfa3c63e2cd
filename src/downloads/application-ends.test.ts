import {cpSync} from 'node:fs'
import {afterAll, beforeAll, expect, test} from 'vitest'

import type {StoredManifestFields} from '#/catalogue/manifest/manifest.types'

import {newFilesRoot, startPublisher} from './publisher-fixture'

type Publisher = Awaited<ReturnType<typeof startPublisher>>
type Phone = Awaited<ReturnType<Publisher['switchOn']>>

const LEAFLET = {downloadToken: 'ORBZKMREP', contentPackageId: '5107', publicationId: '7107'}

/** The test kills the process after each of these actions, and before and after each write to the key-value store. */
const STEPS = ['RENEW_PUB', 'SET_NG_UNZIPPED', 'DL_PAGE_SUCCESS', 'DELETE_CARDS_FOR_PUBLICATION', 'FINISHED_DL_PUBLICATION']

let publisher: Publisher
let phone: Phone

const getRecord = () => phone.read(state => state.download.publications[LEAFLET.publicationId])
/** Ids of the files that are recorded as received. Reader engines only count if they are also unpacked. */
const getFilesHere = () => {
  const {pages, contentItems, cards, nextGen} = phone.read(state => state.download)
  const files = Object.entries({...pages, ...contentItems, ...cards}).filter(([, {isDownloaded}]) => isDownloaded)
  return [...files, ...Object.entries(nextGen).filter(([, {isUnzipped}]) => isUnzipped)].map(([id]) => id)
}

beforeAll(async () => {
  publisher = await startPublisher()
  phone = await publisher.switchOn()
}, 60_000)
afterAll(() => publisher.close())

/** The version of the stored manifest, and whether it is marked as complete. */
function readMark(stored: Record<string, string>) {
  const [, text = '{}'] = Object.entries(stored).find(([key]) => key.endsWith(`manifest_${LEAFLET.publicationId}`)) ?? []
  const {isWhole = false, issueVersion}: StoredManifestFields = JSON.parse(text)
  return {isWhole, issueVersion}
}

/** Excludes temporary files and archives, which may be moved or deleted while they are being copied. */
const staysInPlace = (path: string) => !/\.(part|new|zip)$/.test(path)

/** Copies the files and stored values at each step of a download. */
async function downloadInSteps() {
  const moments: {files: string; stored: Record<string, string>}[] = []
  async function keepMoment() {
    await phone.persistor.flush()
    const files = newFilesRoot()
    cpSync(process.env.FILES_ROOT, files, {recursive: true, preserveTimestamps: true, filter: staysInPlace})
    moments.push({files, stored: await phone.getStoredValues()})
  }
  const {setItem} = phone.keyValueStore
  phone.keyValueStore.setItem = async (key, text) => {
    await keepMoment()
    await setItem(key, text)
    await keepMoment()
  }
  const isOver = phone.end(LEAFLET)
  const steps = STEPS.map(async step => {
    await Promise.race([phone.next(({type}) => type === step), isOver])
    await keepMoment()
  })
  await Promise.all([phone.download(LEAFLET), ...steps])
  phone.keyValueStore.setItem = setItem
  return moments
}

test.each(['a download', 'an update'])(
  'keeps stored files and recognises complete editions when the process is killed at any step of %s',
  async what => {
    await publisher.bringOut(LEAFLET.publicationId)
    await phone.signOn()
    if (what === 'an update') {
      await phone.download(LEAFLET)
      await publisher.bringOut(LEAFLET.publicationId, 'replace')
      await phone.signOn()
    }
    await publisher.breakDown({path: '/storage/', delayMs: 30, times: 0})
    const moments = await downloadInSteps()
    await publisher.breakDown()
    const {version} = getRecord()!
    const found = new Set<boolean>()

    for (const {files, stored} of moments) {
      process.env.FILES_ROOT = files
      phone = await publisher.switchOn(stored)
      await phone.purge({isPurgeByDate: false, days: 0, number: 9})
      const {isWhole, issueVersion} = readMark(stored)
      expect(getRecord()?.isDownloaded ?? false).toBe(isWhole)
      const isNewest = isWhole && issueVersion === version
      found.add(isNewest)
      if (isWhole) {
        expect(getRecord()).toMatchObject({isDownloading: false, version: issueVersion})
        expect(await phone.getMissingFiles(LEAFLET)).toEqual([])
        expect(await phone.getFolders(LEAFLET)).toHaveLength(1)
      }
      if (isNewest) continue

      const here = isWhole ? [] : getFilesHere()
      const before = phone.actions.length
      expect(await phone.download(LEAFLET)).toBe('FINISHED_DL_PUBLICATION')
      const fetched = phone.actions.slice(before).filter(({type}) => /^DL_(PAGE|CONTENT|CARD|NG)_START$/.test(type))
      expect(here.filter(id => fetched.some(action => 'payload' in action && action.payload === id))).toEqual([])
      expect(getRecord()).toMatchObject({isDownloaded: true, version})
      expect(await phone.getMissingFiles(LEAFLET)).toEqual([])
    }
    expect(found).toEqual(new Set([false, true]))
    await phone.remove(LEAFLET)
  },
  60_000,
)
