import type {ProfileValueEntry} from '#/backend/user/user-info-state'

/** A list of regions fails with any that can't be read: that might be the reader's own. */
export function checkRegions(regions: ProfileValueEntry[]) {
  if (!regions.every(region => region.value)) throw new Error('The list of regions can’t be read')
  return regions
}
