// Import rules, as described in `docs/architecture.md`.

/** Layers of `src/`, lowest first. Folders of the same layer may import each other. */
const layers = [
  'platform',
  'core',
  'i18n|icons',
  'backend',
  'catalogue',
  'analytics',
  'downloads',
  'ui',
  'account|reader|kiosk|card-lists|articles|web-content|audio|notifications|advertising|settings',
  'app',
]

/** Layers of `src/downloads/`, lowest first. From last to first, they follow an edition from the user's request to its files. */
const downloadLayers = [
  'state',
  'files',
  'transfer',
  'covers',
  'asset-queue',
  'publication-queue',
  'reports',
  'lifecycle',
  'lists',
  'edition',
  'show',
  'requests',
]

const forbidHigherImports = (root, layerList) =>
  layerList.slice(0, -1).map((layer, index) => ({
    name: `${layer}-imports-nothing-higher`,
    severity: 'error',
    from: {path: `^${root}/(${layer})/`},
    to: {path: `^${root}/(${layerList.slice(index + 1).join('|')})/`},
  }))

/** Files that no other file imports: entry points, and files used only by tests. */
const entryPoints = [
  'app/entry',
  'platform/file-writer-worker',
  'platform/pdf-pages/pdf-worker',
  'web-content/page-sdk/main',
  'analytics/engines/debug-engine',
  'catalogue/manifest-records/manifest-pages',
]

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    {
      name: 'no-circular-imports',
      severity: 'error',
      from: {},
      to: {circular: true, viaOnly: {dependencyTypesNot: ['type-only']}},
    },
    ...forbidHigherImports('src', layers),
    ...forbidHigherImports('src/downloads', downloadLayers),
    {name: 'folder-without-layer', severity: 'error', from: {path: '^src/', pathNot: `^src/(${layers.join('|')})/`}, to: {}},
    {
      name: 'downloads-folder-without-layer',
      severity: 'error',
      from: {path: '^src/downloads/.+/', pathNot: `^src/downloads/(${downloadLayers.join('|')})/`},
      to: {},
    },
    {
      name: 'unused-file',
      severity: 'error',
      from: {pathNot: '\\.test\\.ts$'},
      module: {
        path: '^src/',
        pathNot: [`^src/(${entryPoints.join('|')})\\.ts$`, '\\.(web|node|test|d)\\.tsx?$', '-fixture\\.ts$'],
        numberOfDependentsLessThan: 1,
      },
    },
    {name: 'no-title-in-platform', severity: 'error', from: {path: '^src/platform/'}, to: {path: '^titles/'}},
    {
      name: 'no-react-in-logic',
      severity: 'error',
      from: {path: '^src/(core|backend|catalogue|downloads|analytics|i18n)/', pathNot: '\\.test\\.ts$'},
      to: {path: '^node_modules/(react|react-native|react-dom)/', dependencyTypesNot: ['type-only']},
    },
    {
      name: 'only-app-imports-features',
      severity: 'error',
      from: {pathNot: '^src/app/'},
      to: {path: '/feature\\.tsx?$', pathNot: '^src/core/'},
    },
  ],
  options: {
    doNotFollow: {path: 'node_modules'},
    tsConfig: {fileName: 'tsconfig.json'},
    tsPreCompilationDeps: true,
    enhancedResolveOptions: {extensions: ['.ts', '.tsx', '.js', '.json']},
    cache: {folder: 'node_modules/.cache/depcruise', strategy: 'content'},
  },
}
