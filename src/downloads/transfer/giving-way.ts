import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {selectDownloadInProgress} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

/** So many files come at once that nobody waits for: a slow line is for what the reader asks for. */
const PLACES = 2

/** One that takes longer gives its place to the next, and goes on. */
const LONGEST_STAY = 10_000

/** Each that comes within this time makes room for one more: a line that brings them so fast has enough for everything. */
const QUICK = 500

let places = PLACES
let taken = 0
let waiting: {file: ADownloadableFile; enter: () => void}[] = []

/** From the tap on an edition until it is here, the others come one by one. */
const countPlaces = () => (read(selectDownloadInProgress) ? 1 : places)

function letNextIn() {
  const next = waiting.find(({file}) => file.isLookedAt) ?? waiting[0]
  if (!next || taken >= countPlaces()) return
  taken++
  waiting = waiting.filter(other => other !== next)
  next.enter()
  letNextIn()
}

/** Fetches a file at once, or when it is its turn among those that give way. */
export async function fetchInTurn<Reply>(file: ADownloadableFile, fetchFile: () => Promise<Reply>) {
  if (!file.givesWay) return fetchFile()
  await new Promise<void>(enter => {
    waiting.push({file, enter})
    letNextIn()
  })
  const start = Date.now()
  let leave = () => {
    leave = () => undefined
    taken--
    // The next ones may come by another line.
    const isLast = !taken && !waiting.length
    places = Date.now() - start < QUICK && !isLast ? places + 1 : PLACES
    letNextIn()
  }
  const timer = setTimeout(() => leave(), LONGEST_STAY)
  try {
    return await fetchFile()
  } finally {
    clearTimeout(timer)
    leave()
  }
}
