const {default: Reporter} = require('@expo/metro/metro/lib/TerminalReporter')

/**
 * Metro displays its progress only in a terminal. This script prints it as lines of text, in steps of 10 %, for `build-web.ts`.
 */
const STEP = 10

let told = 0
const {update} = Reporter.prototype
Reporter.prototype.update = function (event) {
  if (event.type === 'bundle_transform_progressed') {
    // The ratio is squared, because the total still grows: compiled files import further files.
    const percent = 100 * (event.transformedFileCount / Math.max(event.totalFileCount, 100)) ** 2
    if (percent >= told + STEP) console.log(`Compiled: ${(told = Math.floor(percent / STEP) * STEP)} %`)
  }
  return update.call(this, event)
}
