import {isIos} from '#/core/device/device-info'
import {links} from '#/platform/links'

/** On iOS, "telprompt" asks the user before it starts the call. */
const scheme = isIos() ? 'telprompt' : 'tel'

export async function triggerPhoneCall(number: string) {
  const address = `${scheme}:${number}`
  if (!(await links.canOpen(address))) throw new Error('PhoneCall: not available')
  await links.open(address)
}
