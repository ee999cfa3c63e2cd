import type {AnalyticsEngine} from './engine'

/** The engines of this title, in the order in which they are told. */
export const titleEngines: AnalyticsEngine[] = []
