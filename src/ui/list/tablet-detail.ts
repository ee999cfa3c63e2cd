import {isTablet} from '#/core/device-facts'

/** Whether a list stands beside its menu. */
export const isTabletDetail = (isDetail?: boolean) => isTablet() && !!isDetail
