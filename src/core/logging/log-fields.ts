/** Returns the part of a log entry that holds the data of one area. All entries have these data in the field `orbel`, by area. */
export const createLogFields = (area: string, fields: Record<string, unknown>) => ({orbel: {[area]: fields}})
