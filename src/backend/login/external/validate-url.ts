const ADDRESS = /^(?:https?:\/\/)?([a-z\d.-]+)(?::\d+)?(?:\/[a-z\d%_.~+/-]*)?(?:\?[a-z\d;&%_.~+=-]*)?(?:#[a-z\d_/-]*)?$/i
const IP_ADDRESS = /^\d{1,3}(?:\.\d{1,3}){3}$/
const LABEL = /^[a-z\d](?:[a-z\d-]*[a-z\d])?$/i
const LAST_LABEL = /^[a-z]{2,}$/i

function isHost(host: string) {
  const labels = host.split('.')
  const last = labels.pop()!
  return labels.length > 0 && labels.every(label => LABEL.test(label)) && LAST_LABEL.test(last)
}

/** Whether a URL from the backend may be opened for login or logout. */
export function validateURL(address: string) {
  const host = ADDRESS.exec(address)?.[1]
  return host !== undefined && (IP_ADDRESS.test(host) || isHost(host))
}
