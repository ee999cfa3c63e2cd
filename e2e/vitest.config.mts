import path from 'node:path'

import {defineConfig} from 'vitest/config'

export default defineConfig({
  resolve: {alias: [{find: /^#sandbox\//, replacement: `${path.resolve('sandbox')}/`}]},
  test: {
    include: ['e2e/**/*.journey.ts'],
    testTimeout: 90_000,
    hookTimeout: 60_000,
    maxWorkers: 4,
  },
})
