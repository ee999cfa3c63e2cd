const expoImport = require('expo/internal/async-require-module')

/**
 * Replaces `import()` in the web version, where the imported code may be split into several files (see `split-parts.cjs`). All
 * files must be loaded first: a module that runs while a dependency is missing stays broken.
 */
function loadPart(moduleId, places, name) {
  const files = places?.[moduleId]
  if (!Array.isArray(files)) return expoImport(...arguments)
  return Promise.all(files.map(globalThis.__loadBundleAsync)).then(() => require.importAll(moduleId, name))
}

module.exports = Object.assign(loadPart, expoImport)
