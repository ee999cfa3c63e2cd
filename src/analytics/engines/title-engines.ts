import {EAnalyticsVendorKey} from '#/analytics/vendor-keys'
import {config} from '#/core/config/config'
import type {AnalyticsEngineName} from '#/core/config/groups/analytics'

import {deferEngine} from './deferred-engine'
import type {AnalyticsEngine} from './engine'

const loaders: Record<AnalyticsEngineName, () => Promise<AnalyticsEngine>> = {
  FIREBASE: async () => (await import('./app-analytics/engine')).createAnalyticsEngineFirebase(),
  ADOBE: async () => (await import('./experience-platform/engine')).createAnalyticsEngineAdobe(),
  APPS_FLYER: async () => (await import('./install-attribution/engine')).createAnalyticsEngineAppsFlyer(),
  JENTIS: async () => (await import('./tag-manager/engine')).createAnalyticsEngineJentis(config.analytics.tagManagerEvents),
  LECTORO: async () => (await import('./reading-engagement/engine')).createAnalyticsEngineLectoro(),
}

/** The configured analytics engines, in the order in which they receive events. */
export const titleEngines = config.analytics.engines.map(name => deferEngine(EAnalyticsVendorKey[name], loaders[name]))
