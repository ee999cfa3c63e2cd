import {writeStateFile} from '#/core/store/state-file'
import {serializeState} from '#/core/store/state-serializer'
import {files} from '#/platform/files'

import {median} from './measure'

const ROUNDS = 80

/** The state of a user with many editions and downloads: several megabytes. */
const createState = () => ({
  contentPackagePublications: Array.from({length: 8000}, (_, id) => ({
    id,
    title: `The Quillet of day ${id}`,
    publicationDate: '2026-05-01T00:00:00',
    regions: ['North', 'South'],
  })),
  download: Array.from({length: 8000}, (_, id) => ({isDownloaded: true, received: id, total: 8000, files: [`page-${id}.pdf`]})),
  userInfo: {name: 'reader', tokenCache: {a: 'b'}},
  settings: {fontSize: 0},
})

async function time(work: () => Promise<void>) {
  const start = performance.now()
  await work()
  return performance.now() - start
}

/** Returns how many times longer it takes to save a changed state than to write the same text to a file. */
export async function measureStateWrite() {
  const state = createState()
  const stateTimes: number[] = []
  const plainTimes: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    const changed = {...state, settings: {fontSize: round}}
    stateTimes.push(await time(async () => writeStateFile('bench', await serializeState(changed, name => name === 'userInfo'))))
    const text = (await serializeState(changed, name => name === 'userInfo')).join('')
    plainTimes.push(await time(() => files.writeText(`${files.documentsFolder}plain`, text)))
  }
  return median(stateTimes) / median(plainTimes)
}
