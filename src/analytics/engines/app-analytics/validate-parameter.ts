import type {AnalyticsData} from '#/analytics/event-state'

/** Maximum number of parameters that the analytics service accepts with an event. */
const MOST_PARAMETERS = 25
const LONGEST_TEXT = 100

const validate = (value: unknown) => (typeof value === 'string' ? value.slice(0, LONGEST_TEXT) : (value ?? 'undefined'))

export const validateParameter = (parameters: AnalyticsData): AnalyticsData =>
  Object.fromEntries(
    Object.entries(parameters)
      .slice(0, MOST_PARAMETERS)
      .map(([name, value]) => [name, validate(value)]),
  )
