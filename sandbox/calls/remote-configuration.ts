/*
 * Serves the app's remote configuration as one flat object of texts. Fixed settings and addresses
 * derived from the request's origin are combined with the web app's public key, and then every
 * setting is turned into JSON separately. The requested environment is validated, but it changes
 * nothing except the version text.
 */
import type {Routes} from '#sandbox/http/handler'
import {Refusal} from '#sandbox/http/handler'
import {adConfiguration} from '#sandbox/publisher/campaigns'
import {harbourDownloadToken} from '#sandbox/publisher/shelf'
import type {WebApp} from '#sandbox/publisher/web-app'

/**
 * Names are compared exactly, so prod in small letters is refused with a 400.
 */
const environments = ['PROD', 'UAT', 'DEV']

const topics = [
  {
    title: 'Keep up to date',
    categoryId: 'general',
    topics: [
      {
        topicName: 'topStories',
        title: 'Top stories',
        description: 'Breaking news and opinion, sent throughout the day',
        defaultEnabled: true,
        previousTopicsToMap: ['liveNews'],
      },
      {
        topicName: 'personalised',
        title: 'Recommended for you',
        description: 'Hand-picked stories, tailored to your interests',
        defaultEnabled: true,
        previousTopicsToMap: ['liveNews', 'edition', 'briefing', 'politics', 'business', 'people', 'sport', 'culture', 'travel'],
      },
    ],
  },
]

/**
 * The names are separated by single spaces, because the list is split at each space. A double
 * space or a line break would produce a wrong namespace in appLogConfig.
 */
const logNamespaces =
  'DUVE_R4 STARTUP APP_SETUP AUTHENTICATION EXTERNAL_AUTH REDUX ANALYTICS NAVIGATION DOWNLOAD DUPLICATE_DOWNLOADS WEBVIEW_LOG VIEWER MEDIAPLAYER LXSDK ADVERTISEMENTS BOOKMARK IN_APP_MESSAGES ON_DEVICE_WEBAPP SCORE_MEDIA NOTIFICATIONS CMP FEEDBACK'

/**
 * Builds one module for each entry of pages, in the order written there. The pages have no leading
 * slash, because the slash is added after the origin: site/latest/ becomes the origin followed by
 * /site/latest/. The podcast page has no trailing slash, which matches its route in the site
 * calls.
 */
function webContentModules(origin: string) {
  const pages = {
    liveNews: 'site/',
    latest: 'site/latest/',
    podcast: 'site/podcasts-more',
    search: 'site/search/',
    puzzles: 'site/puzzles/ta/',
  }
  // Needs the same keys as pages. The cast below hides a missing key from the type checker, and
  // the label would then silently vanish from the JSON.
  const labels = {liveNews: 'Home', latest: 'Latest', podcast: 'Podcast', search: 'Search', puzzles: 'Puzzles'}
  return Object.entries(pages).map(([key, page]) => ({
    key,
    environments: [
      {key: 'production', label: labels[key as keyof typeof labels], homeUrl: `${origin}/${page}`, authKey: 'Auth-Key=sandbox'},
    ],
  }))
}

/**
 * Unlike the other settings this one needs more than the origin: the key comes from the web app
 * and has to be awaited. That is why it is added in the handler and not in values.
 */
const deviceWebApp = (origin: string, publicKey: string) => ({
  key: 'puzzles',
  environments: [{key: 'hosted-manifest', manifest: {url: `${origin}/puzzles-storage/webapp.manifest`, publicKey}}],
})

/**
 * Built anew for each request, so that the addresses start with the origin under which this client
 * reached the sandbox.
 */
const values = (origin: string): Record<string, unknown> => ({
  topics,
  externalWebContentModules: webContentModules(origin),
  failover: {ENABLED: false},
  externalLinks: [{title: 'Reader offers', subtitle: 'Walks, talks and a better teapot', url: `${origin}/site/offers/`}],
  contactInformation: {email: 'readers@quillet.invalid', phone: '00 555 0148'},
  manageAccount: {url: `${origin}/site/account/`},
  deleteAccount: {url: `${origin}/site/account/delete/`},
  appLogConfig: {
    version: '1.0.0',
    transporter: 'console',
    logLevels: logNamespaces.split(' ').map(namespace => ({logLevel: 'info', namespace})),
  },
  // Shops have their own region names in their leaflets. This maps the newspaper's region tokens to these names.
  folviaRegionMapping: {[harbourDownloadToken]: 'harbour'},
  // The list is empty, so the checksum of every downloaded file is checked.
  disabledChecksumValidationFileTypes: [],
  advertisements: adConfiguration(origin),
  loyalty: {cardList1ContentView: {amountThreshold: 2, handleProbability: 1}},
})

/** Returns a string for each key, as the real service does. All of them except `VERSION` contain JSON. */
export const remoteConfigurationCalls = (webApp: WebApp): Routes => ({
  'GET /remote-config': async ({query, origin}) => {
    // A request without an environment counts as PROD.
    const environment = query.environment ?? 'PROD'
    if (!environments.includes(environment)) {
      throw new Refusal(400, {error: `environment: expected ${environments.join(', ')}, got ${environment}`})
    }
    const onDeviceWebapp = [deviceWebApp(origin, await webApp.getPublicKey())]
    // Each value is encoded on its own, so a client has to parse twice: failover arrives as the
    // text {"ENABLED":false} and not as an object.
    const texts = Object.entries({...values(origin), onDeviceWebapp}).map(([key, value]) => [key, JSON.stringify(value)])
    // VERSION is plain text, for instance sandbox-uat for UAT. The settings are spread after it,
    // so a setting with the name VERSION would replace it.
    return {body: {VERSION: `sandbox-${environment.toLowerCase()}`, ...Object.fromEntries(texts)}}
  },
})
