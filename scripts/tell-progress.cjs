const {default: Reporter} = require('@expo/metro/metro/lib/TerminalReporter')

/** Metro draws its progress only in a terminal. Here it tells it in plain words, for `build-web.ts`. */
const STEP = 10

let told = 0
const {update} = Reporter.prototype
Reporter.prototype.update = function (event) {
  if (event.type === 'bundle_transform_progressed') {
    // Files bring further files: the first half of those that are known is less than half of the work.
    const percent = 100 * (event.transformedFileCount / Math.max(event.totalFileCount, 100)) ** 2
    if (percent >= told + STEP) console.log(`Compiled: ${(told = Math.floor(percent / STEP) * STEP)} %`)
  }
  return update.call(this, event)
}
