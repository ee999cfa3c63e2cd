import {getInitialRoute} from '#/app/navigation/initial-route'
import {runTasks} from '#/app/run-tasks'
import {appEvents} from '#/core/feature'
import {getScreen} from '#/core/navigation/get-screen'

/**
 * Resolves when the code of the first screen has loaded. Also resolves after an error, because the screen displays the error
 * itself.
 */
export const loadFirstScreen = async () =>
  getScreen(getInitialRoute())
    ?.load()
    .catch(() => undefined)

/**
 * Runs the tasks that the first screen doesn't need. They only start after the code of that screen has loaded, so that they don't
 * delay it on a slow connection.
 */
export async function runDeferredTasks() {
  await loadFirstScreen()
  await runTasks(appEvents.shown)
}
