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
function update(change: (positions: Positions) => Positions) {
  const next = async () => {
    const positions = await readPositions()
    const changed = change(positions)
    if (changed !== positions) await keyValueStore.setItem(KEY, JSON.stringify(changed))
  }
  const result = lastUpdate.then(next)
  lastUpdate = result.catch(() => undefined)
  return result
}

export const storePublicationLastReadPageIndex = (publicationId: string, pageIndex: number) =>
  update(positions => ({...positions, [publicationId]: pageIndex}))

export const removePublicationPageIndex = (publicationId: string) =>
  update(positions => {
    if (!(publicationId in positions)) return positions
    const {[publicationId]: _removed, ...others} = positions
    return others
  })

/** Index of the page at which an edition opens: the last one read, or the first if the user chose that in the settings. */
export async function getPublicationPageIndex(publicationId: string) {
  const state = Store.getState<{settings: SettingsState}>()
  const beginsAtFront = config.readingPreferences.allowReadingBehaviourModifications && state && !selectReadWhereLeftOff(state)
  return beginsAtFront ? 0 : ((await readPositions())[publicationId] ?? 0)
}
