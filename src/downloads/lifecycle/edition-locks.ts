import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {routesChanged} from '#/core/navigation/container'
import {getOpenPublicationIds} from '#/downloads/shown-edition'
import {otherWindows} from '#/platform/other-windows'

type Id = Pick<PublicationIdentifier, 'publicationId'>

const getLockName = ({publicationId}: Id) => `edition ${publicationId}`

/**
 * Runs `work` under a shared lock on the edition, so that no browser window removes it in the meantime. Waits for a running
 * removal.
 */
export const withEditionLock = <Result>(id: Id, work: () => Promise<Result>) => otherWindows.withSharedLock(getLockName(id), work)

/** Runs `remove` for the editions that no browser window displays. The others are skipped until the next clean-up. */
export const removeUnlessOpen = <Edition extends Id>(ids: Edition[], remove: (ids: Edition[]) => Promise<unknown>) =>
  otherWindows.withUnlocked(ids.map(getLockName), unlockedNames =>
    remove(ids.filter(id => unlockedNames.includes(getLockName(id)))),
  )

/** Functions that release the locks of the open editions, by publication id. */
const releaseFunctions = new Map<string, () => void>()

/** Releases the locks of editions that were closed, and locks those that were opened. */
function updateLocks() {
  const openIds = getOpenPublicationIds()
  for (const [publicationId, release] of releaseFunctions) {
    if (openIds.includes(publicationId)) continue
    release()
    releaseFunctions.delete(publicationId)
  }
  for (const publicationId of openIds) {
    if (releaseFunctions.has(publicationId)) continue
    // The lock is held until this promise is resolved.
    const released = new Promise<void>(resolve => releaseFunctions.set(publicationId, resolve))
    void withEditionLock({publicationId}, () => released)
  }
}

/** Locks each edition while a screen of this browser window displays it. */
export const lockOpenEditions = () => void routesChanged.subscribe(updateLocks)
