import {developerCodes, publicCodes} from '#/backend/errors/code-table'

export type PublicErrorCode = keyof typeof publicCodes
export type DeveloperErrorCode = keyof typeof developerCodes
export type ErrorCode = PublicErrorCode | DeveloperErrorCode

const mapRows = <Code extends string, Row, Value>(table: Record<Code, Row>, getValue: (row: Row) => Value) =>
  Object.fromEntries(Object.entries<Row>(table).map(([code, row]) => [code, getValue(row)])) as Record<Code, Value>

type PublicRow = readonly [title: string, message: string, log: string]

/** Maps each public error code to [title, message]. Both are translation keys, in "errors.titles" and "errors.messages". */
export const ErrorCodesMap = mapRows<PublicErrorCode, PublicRow, readonly [string, string]>(publicCodes, ([title, message]) => [
  title,
  message,
])

/** English text of all codes for the logs. */
export const InternalErrorMessage: Record<ErrorCode, string> = {
  ...mapRows<PublicErrorCode, PublicRow, string>(publicCodes, ([, , log]) => log),
  ...developerCodes,
}

export const isPublicCode = (code: string): code is PublicErrorCode => Object.hasOwn(publicCodes, code)
export const isDeveloperCode = (code: string): code is DeveloperErrorCode => Object.hasOwn(developerCodes, code)
