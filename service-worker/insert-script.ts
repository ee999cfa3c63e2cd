import {digestOf, toLatin1} from './worker'

/**
 * Connects a page to the app (`src/platform/web-view`). The script removes its own element. If a site renders the whole document
 * with React 18, React would otherwise find an unknown element and render the page again.
 */
const SCRIPT = 'parent.attachFramedPage?.(window);document.currentScript.remove()'

/**
 * Whether a policy allows all inline scripts. If so, the digest of the app's script must not be added: if a policy contains a
 * digest, browsers ignore `'unsafe-inline'` and would block the page's own inline scripts.
 */
const allowsInlineScripts = (sources: string) =>
  /'unsafe-inline'/i.test(sources) && !/'(nonce-|sha(256|384|512)-|strict-dynamic')/i.test(sources)

/**
 * Changes a content security policy so that the app can embed the page, insert a script and evaluate code. All other restrictions
 * remain.
 */
function adaptPolicy(policy: string, scriptDigest: string) {
  const directives = new Map<string, string>()
  for (const [, name, sources] of policy.matchAll(/([\w-]+)([^;]*)/g)) {
    // Browsers use the first of several directives with the same name.
    if (!directives.has(name!.toLowerCase())) directives.set(name!.toLowerCase(), sources!)
  }
  if (directives.has('frame-ancestors')) directives.set('frame-ancestors', " 'self'")
  // Without `script-src`, browsers use `default-src`.
  const scriptSources = directives.get('script-src') ?? directives.get('default-src')
  if (scriptSources !== undefined) directives.set('script-src', `${scriptSources} 'unsafe-eval'`)
  // For script elements, browsers prefer `script-src-elem`.
  const inlineDirective = directives.has('script-src-elem') ? 'script-src-elem' : 'script-src'
  const inlineSources = directives.get(inlineDirective)
  if (inlineSources !== undefined && !allowsInlineScripts(inlineSources)) {
    directives.set(inlineDirective, `${inlineSources} '${scriptDigest}'`)
  }
  return Array.from(directives, ([name, sources]) => name + sources).join(';')
}

/** Changes the headers that forbid embedding the page in an iframe, or inserting the script. */
export async function allowEmbedding(headers: Headers) {
  const scriptDigest = await digestOf(new TextEncoder().encode(SCRIPT))
  for (const name of ['content-security-policy', 'content-security-policy-report-only']) {
    // A page can have several policies.
    const policies = headers.get(name)?.split(',')
    if (policies) headers.set(name, policies.map(policy => adaptPolicy(policy, scriptDigest)).join(','))
  }
  if (!headers.has('x-frame-options')) return
  // Only the app may embed the page, not other sites.
  headers.delete('x-frame-options')
  headers.append('content-security-policy', "frame-ancestors 'self'")
}

/** Returns the page's encoding if it is UTF-16. All other encodings contain ASCII, so the inserted script needs no conversion. */
function findUtf16([firstByte, secondByte]: Uint8Array, contentType: string) {
  if (firstByte === 0xff && secondByte === 0xfe) return 'utf-16le'
  if (firstByte === 0xfe && secondByte === 0xff) return 'utf-16be'
  return /charset="?(utf-16(le|be)?)/i.exec(contentType)?.[1]
}

/** The part of a page that must stay in front of the inserted script: a byte-order mark, and everything up to the doctype. */
const PROLOGUE = /^(\xef\xbb\xbf)?(\s|<\?[^>]*>|<!--[^]*?-->|<!doctype[^>]*>)*/i

/** Comments, tags, and elements whose text isn't displayed. The last match may be incomplete. */
const WITHOUT_TEXT =
  /<!--[^]*?(-->|$)|<(script|style|title|noscript|template(?![^>]*shadowrootmode))\b[^]*?(<\/\2|$)|<[^>]*(>|$)/gi

/** Letters, or four bytes that aren't ASCII. A byte-order mark has at most three. */
const TEXT = /\w|[^\0-\x7f]{4}/

const hasText = (page: Uint8Array<ArrayBuffer>) => TEXT.test(toLatin1(page).replace(WITHOUT_TEXT, ''))

/** The search for text starts again with each part of a page, which would take many seconds for scripts of several megabytes. */
const MAX_SEARCHED_BYTES = 200_000

type PageReader = ReadableStreamDefaultReader<Uint8Array<ArrayBuffer>>

/**
 * Reads a page until it contains text that the browser can display. If the connection breaks before that, the promise rejects, and
 * the app reports a failed load instead of displaying an empty page. Pages in UTF-16 are read completely, because they are
 * converted.
 */
async function readStart(reader: PageReader, contentType: string) {
  let page = new Uint8Array()
  while (findUtf16(page, contentType) || (page.length < MAX_SEARCHED_BYTES && !hasText(page))) {
    const {done, value} = await reader.read()
    if (done) break
    page = new Uint8Array(await new Blob([page, value]).arrayBuffer())
  }
  return page
}

/**
 * Returns the start of a page and passes on the rest as it arrives. If the connection breaks, the page ends there. Firefox and
 * Chromium would emit no `load` event if the stream failed instead.
 */
const createStream = (start: Blob, reader: PageReader) =>
  new ReadableStream<Uint8Array<ArrayBuffer>>({
    start: async controller => controller.enqueue(new Uint8Array(await start.arrayBuffer())),
    pull: async controller => {
      const {value} = await reader.read().catch(() => ({value: undefined}))
      if (value) controller.enqueue(value)
      else controller.close()
    },
    cancel: () => reader.cancel(),
  })

/** Inserts the script into the first part of a page. Many servers send the other parts much later. */
export async function insertScript(body: ReadableStream<Uint8Array<ArrayBuffer>>, headers: Headers, event: FetchEvent) {
  const contentType = headers.get('content-type')!
  // The new body is longer, and `fetch()` has already decompressed it.
  for (const name of ['content-length', 'content-encoding', 'accept-ranges']) headers.delete(name)
  const reader = body.getReader()
  // Firefox would otherwise stop this worker after 30 seconds, and the page would be incomplete.
  event.waitUntil(reader.closed.catch(() => undefined))
  let page = await readStart(reader, contentType)
  const utf16 = findUtf16(page, contentType)
  if (utf16) {
    page = new TextEncoder().encode(new TextDecoder(utf16).decode(page))
    headers.set('content-type', 'text/html; charset=utf-8')
  }
  const prologue = PROLOGUE.exec(toLatin1(page))![0]
  const start = new Blob([page.subarray(0, prologue.length), `<script>${SCRIPT}</script>`, page.subarray(prologue.length)])
  return createStream(start, reader)
}
