import type {ProfileValueEntry} from '#/backend/user/user-info-state'

/** Throws if any region is invalid, because it could be the one that the user selected. */
export function checkRegions(regions: ProfileValueEntry[]) {
  if (!regions.every(region => region.value)) throw new Error('The list of regions contains a region without a value')
  return regions
}
