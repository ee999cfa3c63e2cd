/** Returns additional data for a log entry. The log server expects them in the field `orbel`, under the name of their area. */
export const createLogFields = (area: string, fields: Record<string, unknown>) => ({orbel: {[area]: fields}})
