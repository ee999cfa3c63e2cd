import {config} from '#/core/config/config'
import {device} from '#/platform/device'

const getPlaceholderValues = (email: string, subscriptionReference: string): Record<string, string> => ({
  email: email.trim(),
  subscriptionReference,
  appVersion: device.appVersion,
  appName: config.appName,
  os: device.system,
  osVersion: device.systemVersion,
  model: device.model,
  manufacturer: device.manufacturer,
  deviceId: device.uniqueId,
  device: device.name,
})

/** Encodes a value for a query, including `&`, `#`, `+` and `=`, which `encodeURI` leaves unchanged. */
const encodeValue = (value: string) => encodeURI(value).replace(/[&#+=]/g, encodeURIComponent)

/**
 * Replaces the placeholders in the URL of the feedback form. If it has neither placeholders nor a query, all values are added as
 * its query.
 */
export function fillFeedbackFormUrl(url: string, subscriptionReference: string, email: string) {
  const values = getPlaceholderValues(email, subscriptionReference)
  const names = Object.keys(values)
  const urlParts = url.split(new RegExp(`\\{(${names.join('|')})\\}`))
  // `split` returns the names of the placeholders at odd indices.
  const filledUrl = urlParts.map((urlPart, index) => (index % 2 ? encodeValue(values[urlPart]!) : encodeURI(urlPart))).join('')
  const hasPlaceholders = urlParts.length > 1
  if (hasPlaceholders || /[?#]/.test(url)) return filledUrl
  const query = names.map(name => `${name}=${encodeValue(values[name]!)}`).join('&')
  return `${filledUrl}?${query}`
}
