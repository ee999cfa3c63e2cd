import {getInitialRoute} from '#/app/navigation/initial-route'
import {runTasks} from '#/app/run-tasks'
import {appEvents} from '#/core/feature'
import {getScreen} from '#/core/navigation/get-screen'

/** Resolves when the code of the first screen is loaded. If that fails, the screen itself shows the error. */
export const loadFirstScreen = async () =>
  getScreen(getInitialRoute())
    ?.load()
    .catch(() => undefined)

/** On a slow connection, the first screen's code may still be loading when the gate opens. Less urgent tasks wait for it. */
export async function runDeferredTasks() {
  await loadFirstScreen()
  await runTasks(appEvents.shown)
}
