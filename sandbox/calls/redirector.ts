import {baseAddress, pageQuery} from '#sandbox/calls/clients'
import {notFound, type Routes} from '#sandbox/http/handler'

/** Paths of the pages that the app requests by name. */
const pages: Record<string, string> = {
  Privacy: '/site/service/privacy/',
  Disclaimer: '/site/service/legal/',
  Help: '/site/service/questions/',
  ContactOrbel: '/site/service/makers/',
  FeedbackForm: '/site/contact/',
  PasswordForgotten: '/login/forgotten',
}

/**
 * The page `Help` simulates a page on another site. It uses the sandbox's other host name (`localhost` or `127.0.0.1`), which
 * browsers treat as a different origin.
 */
const isElsewhere = (name: string | undefined) => name === 'Help'
const otherNames: Record<string, string> = {localhost: '127.0.0.1', '127.0.0.1': 'localhost'}

function otherOrigin(origin: string) {
  const address = new URL(origin)
  address.hostname = otherNames[address.hostname] ?? address.hostname
  return address.origin
}

export const redirectorCalls: Routes = {
  'GET /{tenant}/Redirector/RedirectorService.svc/GetRedirection/{version}/{device}/{user}/{name}/': call => {
    baseAddress(call)
    const page = pages[call.params.name ?? '']
    if (!page) throw notFound(`page ${call.params.name}`)
    const place = isElsewhere(call.params.name) ? otherOrigin(call.origin) : ''
    return {status: 302, headers: {Location: `${place}${page}${pageQuery(call)}`}}
  },
}
