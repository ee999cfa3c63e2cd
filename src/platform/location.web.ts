import type {Location, PermissionAnswer, Position} from './location.types'

const checkPermission = async (): Promise<PermissionAnswer> => {
  if (!navigator.geolocation) return 'unavailable'
  const {state} = await navigator.permissions.query({name: 'geolocation'})
  if (state === 'granted') return 'granted'
  return state === 'denied' ? 'blocked' : 'refused'
}

const getCurrentPosition = () =>
  new Promise<Position>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(({coords}) => resolve(coords), reject, {enableHighAccuracy: true}),
  )

export const location: Location = {
  checkPermission,
  // Browsers ask for permission when the position is requested.
  requestPermission: async () => {
    await getCurrentPosition().catch(() => undefined)
    return checkPermission()
  },
  getCurrentPosition,
}
