// The four rules of the house (docs/architecture.md).
const logic = 'core|backend|catalogue|downloads|analytics|i18n'
const screens = 'app|reader|kiosk|articles|web-content|audio|notifications|advertising|settings|ui'

/** @type {import('dependency-cruiser').IConfiguration} */
module.exports = {
  forbidden: [
    {name: 'no-circles', severity: 'error', from: {}, to: {circular: true, viaOnly: {dependencyTypesNot: ['type-only']}}},
    {
      name: 'platform-stands-alone',
      severity: 'error',
      from: {path: '^src/platform/'},
      to: {path: '^(src|titles)/', pathNot: '^src/platform/'},
    },
    {
      name: 'logic-knows-no-screen',
      severity: 'error',
      from: {path: `^src/(${logic})/`, pathNot: '\\.test\\.ts$'},
      to: {path: `^(src/(${screens})/|node_modules/(react|react-native|react-dom)/)`, dependencyTypesNot: ['type-only']},
    },
    {
      name: 'only-app-reads-features',
      severity: 'error',
      from: {pathNot: '^src/app/'},
      to: {path: '/feature\\.tsx?$', pathNot: '^src/core/'},
    },
    {
      name: 'lower-never-imports-higher',
      severity: 'error',
      from: {path: '^src/core/'},
      to: {path: '^src/(i18n|icons|analytics|backend|catalogue|downloads)/'},
    },
    {
      name: 'lower-never-imports-higher-i18n',
      severity: 'error',
      from: {path: '^src/(i18n|icons)/'},
      to: {path: '^src/(analytics|backend|catalogue|downloads|ui)/'},
    },
    {
      name: 'lower-never-imports-higher-analytics',
      severity: 'error',
      from: {path: '^src/analytics/'},
      to: {path: '^src/(backend|catalogue|downloads)/'},
    },
    {
      name: 'lower-never-imports-higher-backend',
      severity: 'error',
      from: {path: '^src/backend/'},
      to: {path: '^src/(catalogue|downloads)/'},
    },
    {
      name: 'lower-never-imports-higher-catalogue',
      severity: 'error',
      from: {path: '^src/catalogue/'},
      to: {path: '^src/downloads/'},
    },
    {
      name: 'ui-knows-no-feature',
      severity: 'error',
      from: {path: '^src/ui/'},
      to: {path: '^src/(app|reader|kiosk|articles|web-content|audio|notifications|advertising|settings)/'},
    },
    {name: 'only-app-knows-app', severity: 'error', from: {pathNot: '^src/app/'}, to: {path: '^src/app/'}},
  ],
  options: {
    doNotFollow: {path: 'node_modules'},
    tsConfig: {fileName: 'tsconfig.json'},
    tsPreCompilationDeps: true,
    enhancedResolveOptions: {extensions: ['.ts', '.tsx', '.js', '.json']},
    cache: {folder: 'node_modules/.cache/depcruise', strategy: 'content'},
  },
}
