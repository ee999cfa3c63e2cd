import {config} from '#/core/config/config'
import {device} from '#/platform/device'

const getValues = (email: string, subscriptionReference: string): Record<string, string> => ({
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

/** Also encodes `&`, `#`, `+` and `=`, because the names of users and devices may contain them. */
const encodeValue = (value: string) => encodeURI(value).replace(/[&#+=]/g, encodeURIComponent)

/** Replaces the placeholders in the publisher's URL. A URL without placeholders and query gets all values as its query. */
export function fillFeedbackFormUrl(url: string, subscriptionReference: string, email: string) {
  const values = getValues(email, subscriptionReference)
  const names = Object.keys(values)
  const parts = url.split(new RegExp(`\\{(${names.join('|')})\\}`))
  // The parts at odd indices are the names of placeholders.
  const filled = parts.map((part, index) => (index % 2 ? encodeValue(values[part]!) : encodeURI(part))).join('')
  if (parts.length > 1 || /[?#]/.test(url)) return filled
  return `${filled}?${names.map(name => `${name}=${encodeValue(values[name]!)}`).join('&')}`
}
