import type {GetPosition} from './position.types'

export const getPosition: GetPosition = () =>
  new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({coords}) => resolve({latitude: coords.latitude, longitude: coords.longitude}),
      error => reject(new Error(error.message)),
      {enableHighAccuracy: true},
    ),
  )
