const expoImport = require('expo/internal/async-require-module')

/**
 * What `import()` becomes in the browser. A part may lie in several files (see `split-parts.cjs`), and a module that runs
 * before all that it needs is there stays broken: first the files, then the module.
 */
function loadPart(moduleId, places, name) {
  const files = places?.[moduleId]
  if (!Array.isArray(files)) return expoImport(...arguments)
  return Promise.all(files.map(globalThis.__loadBundleAsync)).then(() => require.importAll(moduleId, name))
}

module.exports = Object.assign(loadPart, expoImport)
