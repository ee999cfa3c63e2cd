import {config} from '#/core/config/config'
import {ASYNC_STORAGE_PREFIX} from '#/core/constants'
import {selectReadWhereLeftOff, type SettingsState} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {keyValueStore} from '#/platform/key-value-store'

/** Maps the id of each publication to the index of the last page read. */
type Positions = Record<string, number>

const KEY = `${ASYNC_STORAGE_PREFIX}_publication_state`

async function readPositions(): Promise<Positions> {
  try {
    return JSON.parse((await keyValueStore.getItem(KEY)) || '{}')
  } catch {
    return {}
  }
}

let lastUpdate: Promise<unknown> = Promise.resolve()

/**
 * The positions of all editions are stored under one key. Updates run one after the other, because concurrent ones would
 * overwrite each other.
 */
function updatePositions(change: (positions: Positions) => Positions) {
  const applyChange = async () => {
    const positions = await readPositions()
    const newPositions = change(positions)
    if (newPositions !== positions) await keyValueStore.setItem(KEY, JSON.stringify(newPositions))
  }
  const result = lastUpdate.then(applyChange)
  lastUpdate = result.catch(() => undefined)
  return result
}

export const storePublicationLastReadPageIndex = (publicationId: string, pageIndex: number) =>
  updatePositions(positions => ({...positions, [publicationId]: pageIndex}))

export const removePublicationPageIndex = (publicationId: string) =>
  updatePositions(positions => {
    if (!(publicationId in positions)) return positions
    const {[publicationId]: _removed, ...otherPositions} = positions
    return otherPositions
  })

/** Index of the page at which an edition opens: the last one read, or the first if the user chose that in the settings. */
export async function getPublicationPageIndex(publicationId: string) {
  const state = Store.getState<{settings: SettingsState}>()
  const opensAtFirstPage = config.readingPreferences.allowReadingBehaviourModifications && state && !selectReadWhereLeftOff(state)
  return opensAtFirstPage ? 0 : ((await readPositions())[publicationId] ?? 0)
}
