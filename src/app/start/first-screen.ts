import {getInitialRoute} from '#/app/navigation/initial-route'
import {runTasks} from '#/app/run-tasks'
import {appEvents} from '#/core/feature'
import {getScreen} from '#/core/navigation/get-screen'

/** Resolves when the code of the first screen has loaded, or failed to load: the screen itself displays that error. */
export const loadFirstScreen = async () =>
  getScreen(getInitialRoute())
    ?.load()
    .catch(() => undefined)

/**
 * Runs the tasks that the first screen doesn't need. They wait for its code, which may still be loading on a slow connection when
 * the app is displayed.
 */
export async function runDeferredTasks() {
  await loadFirstScreen()
  await runTasks(appEvents.shown)
}
