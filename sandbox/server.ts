import {createServer, type IncomingMessage, type ServerResponse} from 'node:http'
import type {AddressInfo} from 'node:net'
import {setTimeout as wait} from 'node:timers/promises'

import {advertiserCalls} from './calls/advertisers'
import {articleReferenceCalls} from './calls/article-reference'
import {cardListCalls} from './calls/card-lists'
import {campaignCalls} from './calls/campaigns'
import {connectivityCalls} from './calls/connectivity'
import {dataCalls} from './calls/data'
import {downloadCalls} from './calls/downloads'
import {engineCalls} from './calls/engines'
import {dashboardCalls} from './calls/dashboard'
import {loginCalls} from './calls/login'
import {markerCalls} from './calls/markers'
import {notificationCalls} from './calls/notifications'
import {readerCalls} from './calls/readers'
import {oldInstallationCalls} from './calls/old-installation'
import {readingTimeCalls} from './calls/reading-times'
import {redirectorCalls} from './calls/redirector'
import {remoteConfigurationCalls} from './calls/remote-configuration'
import {searchCalls} from './calls/search'
import {sessionCalls} from './calls/session'
import {siteCalls} from './calls/site'
import {storageCalls} from './calls/storage'
import {versionCalls} from './calls/versions'
import {webAppCalls} from './calls/web-app'
import {readLibrary} from './content/library'
import {createFaults, type Fault} from './faults'
import {applicationFile} from './http/application-files'
import {type Call, notFound, Refusal, type Reply} from './http/handler'
import {createRouter} from './http/routing'
import {crossOriginHeaders, readBody, readQuery, send} from './http/wire'
import {createJournal, addEntry} from './journal'
import {createAccess} from './publisher/access'
import {createEditions} from './publisher/editions'
import {createSavedArticles} from './publisher/saved-articles'
import {createMessages} from './publisher/messages'
import {createReaders} from './publisher/readers'
import {createSessions} from './publisher/sessions'
import {createShelf} from './publisher/shelf'
import {createTokens} from './publisher/tokens'
import {createWebApp} from './publisher/web-app'

export interface Sandbox {
  port: number
  /** URL of the sandbox, with a trailing slash. */
  url: string
  close: () => Promise<void>
}

interface Setup {
  port?: number
  dist?: string
  /** A new newspaper is published each day after this date. Tests omit it, so that they have the same editions on any day. */
  firstDay?: Date
  /** Prefix of the links that the app handles. */
  linkPrefix?: string
}

function whyNot(error: unknown): Reply {
  if (error instanceof Refusal) return {status: error.status, body: error.body}
  console.error(error)
  return {status: 500, body: {error: String(error)}}
}

/**
 * Starts a simulated publisher: the app's web build, the backend, the content storage and the newspaper's web site on one origin.
 */
export async function startSandbox({port = 0, dist, firstDay, linkPrefix = 'orbzkmzkq://'}: Setup = {}): Promise<Sandbox> {
  const journal = createJournal()
  const faults = createFaults()
  const sessions = createSessions()
  const {packages: shelf, renew: renewShelf} = createShelf(firstDay)
  const access = createAccess()
  const readers = createReaders()
  const tokens = createTokens()
  const messages = createMessages()
  const webApp = createWebApp()
  const library = readLibrary()
  const editions = createEditions(shelf, library)
  const router = createRouter(
    dashboardCalls(journal, faults),
    oldInstallationCalls(library),
    engineCalls(journal),
    readingTimeCalls(journal),
    connectivityCalls,
    remoteConfigurationCalls(webApp),
    webAppCalls(webApp),
    redirectorCalls,
    sessionCalls(sessions),
    readerCalls(readers, tokens, sessions),
    loginCalls(readers, sessions, linkPrefix),
    dataCalls(shelf),
    versionCalls(shelf),
    articleReferenceCalls(shelf, editions),
    markerCalls(createSavedArticles(), readers, sessions, editions),
    searchCalls(sessions, shelf, editions),
    cardListCalls(sessions, readers, tokens, editions, library),
    downloadCalls(sessions, access, shelf),
    notificationCalls(messages, linkPrefix),
    storageCalls(editions, access),
    siteCalls(library, editions, tokens),
    advertiserCalls,
    campaignCalls(),
  )

  /** If no route matches the path, returns the app's file with this path. */
  const findFile = async (method: string, path: string) =>
    dist && /^(GET|HEAD)$/.test(method) && !router.find(method, path) ? applicationFile(dist, path) : undefined

  async function usualAnswer(call: Omit<Call, 'params'>): Promise<Reply> {
    const found = router.find(call.method, call.path)
    if (found) return found.answer({...call, params: found.params})
    const file = await findFile(call.method, call.path)
    if (file) return file
    const methods = router.methodsOf(call.path)
    if (methods.length) throw new Refusal(405, {error: `${call.path} supports ${methods.join(', ')}, not ${call.method}.`})
    throw notFound(`${call.method} ${call.path}`)
  }

  async function answer(call: Omit<Call, 'params'>, fault: Fault | undefined): Promise<Reply> {
    if (fault?.delayMs) await wait(fault.delayMs)
    if (fault && (fault.status !== undefined || fault.body !== undefined)) {
      return {status: fault.status ?? 200, headers: fault.headers, body: fault.body}
    }
    const reply = await usualAnswer(call).catch(whyNot)
    return {...reply, headers: {...reply.headers, ...fault?.headers}}
  }

  async function handle(request: IncomingMessage, response: ServerResponse) {
    renewShelf()
    const at = new Date().toISOString()
    const method = request.method ?? 'GET'
    // Phones may reach the sandbox through an HTTPS proxy. Browsers don't load `http:` URLs into a page that uses HTTPS.
    const protocol = request.headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'
    const address = new URL(request.url ?? '/', `${protocol}://${request.headers.host ?? 'localhost'}`)
    const path = address.pathname
    const common = crossOriginHeaders(request)
    if (method === 'OPTIONS') return send(request, response, {status: 204, headers: common})

    const ownBusiness = path === '/sandbox' || path.startsWith('/sandbox/')
    const fault = ownBusiness ? undefined : faults.take(method, path)
    const file = fault ? undefined : await findFile(method, path)
    if (file) return send(request, response, file)

    const body = await readBody(request)
    const call = {
      method,
      path,
      query: readQuery(address.searchParams),
      headers: request.headers,
      body,
      origin: address.origin,
    }
    const reply = await answer(call, fault)
    const {origin: _, ...received} = call
    if (!ownBusiness) addEntry(journal.requests, {at, ...received, status: reply.status ?? 200})
    if (reply.status === 0) return void response.destroy()
    return send(request, response, {...reply, headers: {...common, ...reply.headers}})
  }

  const server = createServer((request, response) => {
    handle(request, response).catch(error => {
      console.error(error)
      response.destroy()
    })
  })
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject)
    server.listen(port, resolve)
  })
  const taken = (server.address() as AddressInfo).port
  return {
    port: taken,
    url: `http://127.0.0.1:${taken}/`,
    close: () =>
      new Promise(resolve => {
        server.close(() => resolve())
        server.closeAllConnections()
      }),
  }
}
