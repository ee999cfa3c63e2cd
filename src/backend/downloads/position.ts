import {config} from '#/core/config/config'
import {t} from '#/i18n/translate'
import {showAlert} from '#/platform/alert'
import {links} from '#/platform/links'
import {location} from '#/platform/location'

const TIME_LIMIT = 15_000

export type PermissionAnswer = 'granted' | 'denied'

export async function checkLocationPermissions(): Promise<PermissionAnswer> {
  const answer = await location.checkPermission().catch(() => undefined)
  return answer === 'granted' ? 'granted' : 'denied'
}

/** Requests the location permission. If the user denies it, an alert explains how to allow it later. */
export async function requestLocationPermissions(): Promise<PermissionAnswer> {
  const answer = await location.requestPermission().catch(() => undefined)
  if (answer === 'granted') return 'granted'
  if (answer) explainRefusal(answer === 'unavailable' ? 'unavailable' : 'denied')
  return 'denied'
}

function explainRefusal(reason: 'unavailable' | 'denied') {
  const text = (name: string) => t(`settings.geolocation.alerts.${reason}.${name}`)
  showAlert({
    title: text('title'),
    message: text('description'),
    buttons: [
      {text: text('action'), onPress: () => void links.openSettings()},
      {text: text('close'), style: 'cancel'},
    ],
  })
}

async function getLocationCoordinates() {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeOut = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('Location request timed out')), TIME_LIMIT)
  })
  try {
    return await Promise.race([location.getCurrentPosition(), timeOut])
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
