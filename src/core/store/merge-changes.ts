import isEqual from 'fast-deep-equal'

import {isRecord} from '#/core/store/merge-objects'

type Fields = Record<string, unknown>

interface ValueChange {
  before: unknown
  now: unknown
}

/**
 * Merges the changes that this window and other windows have made to the same value. If both have changed the same field, this
 * window's value wins.
 * `ownChange` contains values from memory, and `otherChange` contains values from the state file. Memory and file can differ even
 * if no window has changed anything. For example, all downloads are marked as stopped when the file is read. So each value is
 * only compared with the earlier value from the same source.
 */
export function mergeChanges(ownChange: ValueChange, otherChange: ValueChange): unknown {
  if (isEqual(otherChange.now, otherChange.before)) return ownChange.now
  if (!isRecord(ownChange.now) || !isRecord(otherChange.now)) {
    const hasOwnChange = !isEqual(ownChange.now, ownChange.before)
    return hasOwnChange ? ownChange.now : otherChange.now
  }
  const merged = {...ownChange.now}
  for (const name of new Set([...Object.keys(ownChange.now), ...Object.keys(otherChange.now)])) {
    const getMemberChange = ({before, now}: ValueChange) => ({
      before: isRecord(before) ? before[name] : undefined,
      now: (now as Fields)[name],
    })
    const value = mergeChanges(getMemberChange(ownChange), getMemberChange(otherChange))
    if (value === undefined) delete merged[name]
    else merged[name] = value
  }
  return merged
}
