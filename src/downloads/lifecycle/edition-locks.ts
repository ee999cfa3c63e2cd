import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {routesChanged} from '#/core/navigation/container'
import {getOpenPublicationIds} from '#/downloads/shown-edition'
import {otherWindows} from '#/platform/other-windows'

type Id = Pick<PublicationIdentifier, 'publicationId'>

const nameOf = ({publicationId}: Id) => `edition ${publicationId}`

/** Runs `work` under a shared lock on the edition, so that no window removes it in the meantime. Waits for a running removal. */
export const withEditionLock = <Result>(id: Id, work: () => Promise<Result>) => otherWindows.withSharedLock(nameOf(id), work)

/** Runs `clear` for the editions that no window displays. The others are skipped until the next clean-up. */
export const removeUnlessOpen = <Edition extends Id>(ids: Edition[], clear: (ids: Edition[]) => Promise<unknown>) =>
  otherWindows.withUnlocked(ids.map(nameOf), unheld => clear(ids.filter(id => unheld.includes(nameOf(id)))))

/** Functions that release the locks of the open editions, by publication id. */
const releases = new Map<string, () => void>()

function followScreens() {
  const open = getOpenPublicationIds()
  for (const [publicationId, release] of releases) {
    if (open.includes(publicationId)) continue
    release()
    releases.delete(publicationId)
  }
  for (const publicationId of open) {
    if (releases.has(publicationId)) continue
    const isLeft = new Promise<void>(resolve => releases.set(publicationId, resolve))
    void withEditionLock({publicationId}, () => isLeft)
  }
}

/** Locks each edition while a screen of this window displays it. */
export const lockOpenEditions = () => void routesChanged.subscribe(followScreens)
