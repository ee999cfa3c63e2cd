import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import {links} from '#/platform/links'
import {location} from '#/platform/location'

const TIMEOUT_MILLIS = 15_000

export type PermissionAnswer = 'granted' | 'denied'

export async function checkLocationPermissions(): Promise<PermissionAnswer> {
  const permission = await location.checkPermission().catch(() => undefined)
  return permission === 'granted' ? 'granted' : 'denied'
}

/** Requests the location permission. If the user denies it, an alert explains how to allow it later. */
export async function requestLocationPermissions(): Promise<PermissionAnswer> {
  const permission = await location.requestPermission().catch(() => undefined)
  if (permission === 'granted') return 'granted'
  if (permission) showPermissionAlert(permission === 'unavailable' ? 'unavailable' : 'denied')
  return 'denied'
}

function showPermissionAlert(reason: 'unavailable' | 'denied') {
  const getText = (name: string) => t(`settings.geolocation.alerts.${reason}.${name}`)
  showAlert({
    title: getText('title'),
    message: getText('description'),
    buttons: [
      {text: getText('action'), onPress: () => void links.openSettings()},
      {text: getText('close'), style: 'cancel'},
    ],
  })
}

async function getLocationCoordinates() {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('Location request timed out')), TIMEOUT_MILLIS)
  })
  try {
    return await Promise.race([location.getCurrentPosition(), timeout])
  } finally {
    clearTimeout(timer)
  }
}

/**
 * The user's location, if the app is configured to use it and has the permission. Never requests the permission and never throws.
 */
export async function getPosition() {
  if (!config.useGeolocation || (await checkLocationPermissions()) === 'denied') return undefined
  return getLocationCoordinates().catch(() => undefined)
}
