import {readFile} from './files'
import {host, isIos, later} from './host'
import {stub} from './stub'
import {emit, findAll, type ViewNode} from './views'

type Source = {uri?: string; headers?: {name: string; value: string}[]}
const sourceOf = ({props}: ViewNode) => (props.newSource ?? {}) as Source

/** Where each view has got to. */
const addresses = new Map<number, string>()

/** What a hosted page says to the application. */
export const post = (page: ViewNode, message: object) =>
  emit(page, 'topMessage', {data: JSON.stringify(message), url: addresses.get(page.tag) ?? sourceOf(page).uri})

/** Where a page is really drawn, it speaks for itself, and runs what the application has for it. */
export const drawnPages = {
  say: (tag: number, data: string) => {
    const [page] = findAll(node => node.tag === tag)
    if (page) emit(page.node, 'topMessage', {data, url: sourceOf(page.node).uri})
  },
  run: (_tag: number, _script: string): void => undefined,
}

/** A link in a hosted page leads to another one. */
export const turn = (page: ViewNode, url: string) => {
  addresses.set(page.tag, url)
  const facts = {url, title: '', canGoBack: true, canGoForward: false}
  emit(page, 'topLoadingStart', {...facts, loading: true, navigationType: 'click'})
  emit(page, 'topLoadingFinish', {...facts, loading: false})
}

const questions = new Map<number, (mayLoad: boolean) => void>()
export const pageModule = stub({
  shouldStartLoadWithLockIdentifier: (mayLoad: boolean, question: number) => questions.get(question)?.(mayLoad),
})

/** An iPhone asks about every page, Android only about the links in one. */
const mayLoad = (page: ViewNode, url: string) =>
  !isIos ||
  new Promise<boolean>(answer => {
    questions.set(page.tag, answer)
    const facts = {url, mainDocumentURL: url, navigationType: 'other', lockIdentifier: page.tag}
    emit(page, 'topShouldStartLoadWithRequest', facts)
  })

const fetchPage = async (url: string, headers: Source['headers'] = []) => {
  if (url.startsWith('file:')) return {status: 200, text: host.decodeText(readFile(url.replace(/[?#].*$/, '')))}
  const given = Object.fromEntries(headers.map(({name, value}) => [name, value]))
  const {status, body} = await host.request('GET', url, given)
  return {status, text: host.decodeText(body)}
}

/** The articles of an edition tell their text, for whoever reads it aloud. */
const tellArticle = (page: ViewNode, text: string) => {
  const [, title = ''] = /<title>([^<]*)/.exec(text) ?? []
  const content = text.replace(/^[^]*<body[^>]*>|<script[^]*?<\/script>|<[^>]*>/g, ' ').trim()
  post(page, {messageName: 'articleData', data: {titles: [title], content}})
}

/** The application is told what its view tells of a page that loads, or doesn't. It runs only while a picture is taken. */
export const loadPage = async (page: ViewNode) => {
  await later(undefined)
  const {uri: url, headers} = sourceOf(page)
  if (!url || !(await mayLoad(page, url))) return
  const tell = (event: string, facts?: object) => {
    addresses.set(page.tag, url)
    emit(page, event, {url, title: '', loading: false, canGoBack: false, canGoForward: false, ...facts})
  }
  tell('topLoadingStart', {loading: true, navigationType: 'other'})
  try {
    const {status, text} = await fetchPage(url, headers)
    if (status >= 400) tell('topHttpError', {statusCode: status, description: ''})
    tell('topLoadingProgress', {progress: 1})
    tell('topLoadingFinish')
    if (/\bsendArticleData\(\)/.test(String(page.props.injectedJavaScript))) tellArticle(page, text)
  } catch (error) {
    const facts = isIos ? {domain: 'NSURLErrorDomain', code: -1009} : {code: -2}
    if (!isIos) tell('topLoadingFinish')
    tell('topLoadingError', {...facts, description: String(error)})
  }
}
