import {isIos} from '#/core/device/device-info'
import {links} from '#/platform/links'

/** On iOS, "telprompt" asks the user before it starts the call. */
const PHONE_SCHEME = isIos() ? 'telprompt' : 'tel'

export async function triggerPhoneCall(number: string) {
  // Before version 17, iOS doesn't accept URLs with blanks.
  const url = `${PHONE_SCHEME}:${encodeURI(number)}`
  if (!(await links.canOpen(url))) throw new Error('PhoneCall: not available')
  await links.open(url)
}
