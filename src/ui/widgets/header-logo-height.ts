import {isDeviceLargeScreen} from '#/core/device/device-info'

export function getHeaderLogoHeight(small?: boolean) {
  if (small) return 20
  return isDeviceLargeScreen() ? 32 : 26
}
