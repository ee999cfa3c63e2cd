import isEqual from 'fast-deep-equal'

import {isRecord} from '#/core/store/merge-objects'

type Fields = Record<string, unknown>

interface Version {
  before: unknown
  now: unknown
}

/**
 * Merges the changes that this window and other windows have made to the same value. If both have changed the same field, this
 * window's value wins.
 * Stored values may have a different format than values in memory. So each side is only compared with its own earlier value.
 */
export function mergeChanges(ours: Version, others: Version): unknown {
  if (isEqual(others.now, others.before)) return ours.now
  if (!isRecord(ours.now) || !isRecord(others.now)) return isEqual(ours.now, ours.before) ? others.now : ours.now
  const merged = {...ours.now}
  for (const name of new Set([...Object.keys(ours.now), ...Object.keys(others.now)])) {
    const member = ({before, now}: Version) => ({before: isRecord(before) ? before[name] : undefined, now: (now as Fields)[name]})
    const value = mergeChanges(member(ours), member(others))
    if (value === undefined) delete merged[name]
    else merged[name] = value
  }
  return merged
}
