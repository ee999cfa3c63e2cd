import type {ADownloadableFile} from '#/downloads/files/downloadable-file'
import {selectDownloadInProgress} from '#/downloads/state/publication-selectors'
import {read} from '#/downloads/state/read-state'

/** So many files come at once that nobody waits for: a slow line is for what the reader asks for. */
const PLACES = 2

/** One that takes longer gives its place to the next, and goes on. */
const LONGEST_STAY = 10_000

/** Each that comes within this time makes room for one more: a line that brings them so fast has enough for everything. */
const QUICK = 500

/** Nobody looks at the file any more, and its turn won't come. */
export class LeftBehind extends Error {}

/** Who flings through the archive leaves hundreds of covers behind: only the last of them still come. */
const MOST_LEFT_BEHIND = 50

let places = PLACES
let taken = 0
let waiting: {file: ADownloadableFile; enter: () => void; leave: (reason: LeftBehind) => void}[] = []

/** From the tap on an edition until it is here, the others come one by one. */
const countPlaces = () => (read(selectDownloadInProgress) ? 1 : places)

function letNextIn() {
  if (!waiting.length || taken >= countPlaces()) return
  const next = waiting.reduce((first, other) => (other.file.attention > first.file.attention ? other : first))
  taken++
  waiting = waiting.filter(other => other !== next)
  next.enter()
  letNextIn()
}

function giveUpLeftBehind() {
  const leftBehind = waiting.filter(({file}) => !file.attention).slice(0, -MOST_LEFT_BEHIND)
  waiting = waiting.filter(other => !leftBehind.includes(other))
  for (const {leave} of leftBehind) leave(new LeftBehind())
}

/** Fetches a file at once, or when it is its turn among those that give way. */
export async function fetchInTurn<Reply>(file: ADownloadableFile, fetchFile: () => Promise<Reply>) {
  if (!file.givesWay) return fetchFile()
  await new Promise<void>((enter, leave) => {
    waiting.push({file, enter, leave})
    letNextIn()
    giveUpLeftBehind()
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
