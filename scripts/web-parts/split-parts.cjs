/*
 * Changes how Expo's bundler cuts the browser version into files; phones have everything in one.
 *
 * A part is what one `import()` brings: the module that it names, with all that this needs and the start doesn't have.
 * A chunk is a set of modules that Expo writes into one file. By itself Expo makes a chunk of each part, and puts what two
 * of them share into the start. Here shared modules have chunks of their own instead, one for each combination of parts
 * that needs them, so that a part lies in several files: `load-part.cjs` fetches them all before its first module runs.
 *
 * None of this is an interface of Expo's. It lays itself over two places of the serializer: where the files get their
 * names, which comes after the chunks and before the writing, and where a chunk says which files its `import()`s want. After
 * an update of Expo compare both with its source, then run `npm run bench bundle-size` and a journey.
 */
const path = require('node:path')

const serializer = path.join(path.dirname(require.resolve('@expo/metro-config/package.json')), 'build/serializer')
const naming = require(path.join(serializer, 'computeChunkFilenames'))
const {Chunk} = require(path.join(serializer, 'serializeChunks'))

/** Shared code of at least this many characters has a file of its own; the rest lies together in one. */
const OWN_FILE = 6000

const importedLater = module =>
  [...module.dependencies.values()].filter(
    ({absolutePath, data}) => absolutePath && data.data.asyncType && data.data.asyncType !== 'worker',
  )

const sizeOf = modules => modules.reduce((sum, {output}) => sum + output[0].data.code.length, 0)

/** A module with all that has to be there before it runs, except what the start brings. */
function withNeeds(first, {graph, deps: atStart}) {
  const needs = new Set([first])
  for (const module of needs) {
    for (const {absolutePath, data} of module.dependencies.values()) {
      const needed = !data.data.asyncType && graph.dependencies.get(absolutePath)
      if (needed && !atStart.has(needed)) needs.add(needed)
    }
  }
  return needs
}

/** Modules that the same parts need, by the names of these parts. */
function groupByParts(parts) {
  const users = new Map()
  for (const [name, modules] of parts) for (const module of modules) users.set(module, [...(users.get(module) ?? []), name])
  const groups = new Map()
  for (const [module, names] of users) groups.set(names.join(), [...(groups.get(names.join()) ?? []), module])
  const isSmall = ([names, modules]) => !parts.has(names) && sizeOf(modules) < OWN_FILE
  const small = [...groups].filter(isSmall)
  for (const [names] of small) groups.delete(names)
  return groups.set(
    '/shared.js',
    small.flatMap(([, modules]) => modules),
  )
}

/** The files that each part needs, by the path of the module that `import()` names. */
const filesOfParts = new WeakMap()

/**
 * Expo puts whatever two lazily loaded parts share into the start. Here it comes with the first part that needs it.
 */
function splitParts(chunks, chunksByPath) {
  const common = [...chunks].find(({name}) => name === '/__common.js')
  if (!common) return
  const start = [...chunks].find(({isEntry, isAsync}) => isEntry && !isAsync)
  const {graph, options} = start
  start.requiredChunks.delete(common)
  for (const chunk of chunks) if (chunk === common || (chunk.isAsync && !chunk.sealed)) chunks.delete(chunk)

  const parts = new Map()
  for (const module of [...chunks].flatMap(({deps}) => [...deps])) collect(module)
  function collect(module) {
    for (const {absolutePath} of importedLater(module)) {
      const first = graph.dependencies.get(absolutePath)
      if (parts.has(absolutePath) || start.deps.has(first)) continue
      parts.set(absolutePath, withNeeds(first, start))
      parts.get(absolutePath).forEach(collect)
    }
  }

  const files = new Map([...parts.keys()].map(name => [name, new Set()]))
  for (const [names, modules] of groupByParts(parts)) {
    const chunk = new Chunk(parts.has(names) ? names : '/shared.js', modules, graph, options, true)
    start.requiredChunks.forEach(required => chunk.requiredChunks.add(required))
    chunks.add(chunk)
    for (const module of modules) chunksByPath.set(module.path, chunk)
    for (const [name, needed] of parts) if (modules.some(module => needed.has(module))) files.get(name).add(chunk)
  }
  filesOfParts.set(graph, files)
}

const nameFiles = naming.precomputeChunkFilenames
naming.precomputeChunkFilenames = input => {
  splitParts(input.chunks, input.chunksByPath)
  return nameFiles(input)
}

// A file's name changes with all that it can load.
const {getAsyncChunkTargets, getComputedPathsForAsyncDependencies} = Chunk.prototype
Chunk.prototype.getAsyncChunkTargets = function (chunksByPath) {
  const files = filesOfParts.get(this.graph)
  if (!files) return getAsyncChunkTargets.call(this, chunksByPath)
  return new Set([...this.deps].flatMap(importedLater).flatMap(({absolutePath}) => [...(files.get(absolutePath) ?? [])]))
}
Chunk.prototype.getComputedPathsForAsyncDependencies = function (chunksByPath, names) {
  const places = getComputedPathsForAsyncDependencies.call(this, chunksByPath, names)
  for (const [name, chunks] of filesOfParts.get(this.graph) ?? []) {
    if (places?.[name]) places[name] = Array.from(chunks, chunk => `/${names.get(chunk)}`)
  }
  return places
}
