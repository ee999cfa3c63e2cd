import {runTasks} from '#/app/run-tasks'
import {getInitialRoute} from '#/app/navigation/initial-route'
import {appEvents} from '#/core/feature'
import {getScreen} from '#/core/navigation/screen-of'

/** Until its code is here. A screen whose code can't be fetched says so itself. */
export const loadFirstScreen = async () =>
  getScreen(getInitialRoute())
    ?.load()
    .catch(() => undefined)

/** On a slow line its code may still be on its way when the gate opens, and what can wait would hold it up. */
export async function announceFirstScreen() {
  await loadFirstScreen()
  await runTasks(appEvents.shown)
}
