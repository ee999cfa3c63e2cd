import type {AnalyticsData} from '#/analytics/event-state'

/** Maximum number of parameters that the analytics service accepts with an event. */
const MAX_PARAMETERS = 25
const MAX_TEXT_LENGTH = 100

const limitValue = (value: unknown) => (typeof value === 'string' ? value.slice(0, MAX_TEXT_LENGTH) : (value ?? 'undefined'))

export const validateParameter = (parameters: AnalyticsData): AnalyticsData =>
  Object.fromEntries(
    Object.entries(parameters)
      .slice(0, MAX_PARAMETERS)
      .map(([name, value]) => [name, limitValue(value)]),
  )
