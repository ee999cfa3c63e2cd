import {baseAddress} from '#sandbox/calls/clients'
import {notFound, type Routes} from '#sandbox/http/exchange'

/** The page behind each name that the application knows. */
const pages: Record<string, string> = {
  Privacy: '/site/service/privacy/',
  Disclaimer: '/site/service/legal/',
  Help: '/site/service/questions/',
  ContactOrbel: '/site/service/makers/',
  FeedbackForm: '/site/contact/',
  PasswordForgotten: '/login/forgotten',
}

export const redirectorCalls: Routes = {
  'GET /{tenant}/Redirector/RedirectorService.svc/GetRedirection/{version}/{device}/{user}/{name}/': call => {
    baseAddress(call)
    const page = pages[call.params.name ?? '']
    if (!page) throw notFound(`page ${call.params.name}`)
    const isForShowcase = call.params.tenant?.endsWith('-live')
    return {status: 302, headers: {Location: isForShowcase ? `${page}?showcase` : page}}
  },
}
