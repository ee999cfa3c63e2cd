/*
 * Connects the addresses of the newspaper's web site to the functions that render its pages. A
 * table maps each address to a page; siteCalls then registers the whole table twice, for the
 * normal site and for the test environments. Every page receives the site it was called on
 * together with the list of articles, so its links can stay within the same environment. Pictures,
 * fonts and other assets are read from disk on each request.
 */
import {readFile} from 'node:fs/promises'
import path from 'node:path'

import {contentFolder, type Library} from '#sandbox/content/library'
import {typeOf} from '#sandbox/http/application-files'
import {type Handler, notFound, type Reply, type Routes} from '#sandbox/http/handler'
import type {Editions} from '#sandbox/publisher/editions'
import type {Tokens} from '#sandbox/publisher/tokens'
import {listArticles} from '#sandbox/site/articles'
import {assets} from '#sandbox/site/page'
import {leafletDocument, leafletWidget, shoppingList} from '#sandbox/site/pages/leaflets'
import {newsletter} from '#sandbox/site/pages/letter'
import {article, home, latest, restFor, savedArticles, section, type SitePage} from '#sandbox/site/pages/news'
import {podcasts, sound} from '#sandbox/site/pages/podcasts'
import {puzzles} from '#sandbox/site/pages/puzzles'
import {searchPage} from '#sandbox/site/pages/search'
import {contactForm, service} from '#sandbox/site/pages/service'

/**
 * Resolved from the folder of this module, so it does not depend on where the sandbox is started.
 */
const title = path.resolve(import.meta.dirname, '../../titles/quillet')

async function file(folder: string, name = ''): Promise<Reply> {
  // Only the last part of the name is used, so the file always comes directly from the given
  // folder. If reading fails for whatever reason, the answer is a 404.
  const body = await readFile(path.join(folder, path.basename(name))).catch(() => undefined)
  if (!body) throw notFound(`file ${name}`)
  // Scripts and styles are revalidated on each use, so changes to them show up at once. Pictures,
  // fonts and other files may be kept for a day, which is 86400 seconds.
  const lifetime = /\.(js|css)$/.test(name) ? 'no-cache' : 'public, max-age=86400'
  return {headers: {'Content-Type': typeOf(name), 'Cache-Control': lifetime}, body}
}

/**
 * Addresses are relative to the site's own path. The rest of an article requires a newsContent
 * token in the Authorization header, and otherwise gets a bare 401. A shared address is resolved
 * by its content id alone; the package, publication and page in it are ignored. The general entry
 * for sections stands last, after the addresses that have a page of their own.
 */
const pages = (editions: Editions, tokens: Tokens): Record<string, SitePage> => ({
  '/': home,
  '/latest/': latest,
  '/puzzles/ta/': puzzles,
  '/search/': searchPage,
  '/leaflets/': leafletWidget(tokens),
  '/leaflets/{key}/': leafletDocument,
  '/leaflets/{key}/list.txt': shoppingList,
  '/service/{name}/': service,
  '/contact/': contactForm,
  '/podcasts-more': podcasts,
  '/podcasts': podcasts,
  '/newsletters/{letter}/{issue}': newsletter(tokens),
  '/newsletters/pass/{pass}/{letter}/{issue}': newsletter(tokens),
  '/read/{key}': (site, {params}) => article(site, params.key),
  '/read/{key}/rest': (site, {params, headers}) =>
    tokens.opens(String(headers.authorization).replace('Bearer ', ''), 'newsContent') ? restFor(site, params.key) : {status: 401},
  '/saved-articles/': savedArticles,
  '/shared/{package}/{publication}/{page}/{content}': (site, {params}) =>
    article(site, editions.findContent(Number(params.content))?.content.story?.key),
  '/sounds/{key}.wav': sound,
  '/audio-artwork.png': () => file(`${title}/images`, 'appIcon.png'),
  '/pictures/{name}': (_, {params}) => file(`${contentFolder}/made/pictures`, params.name),
  '/assets/{name}': (_, {params}) => file(params.name?.endsWith('.woff2') ? `${title}/fonts` : assets, params.name),
  '/{page*}': section,
})

/**
 * The newspaper's web site, whose pages the app displays in its tabs. Test environments have their own path, such as `/site-qa3`.
 */
export function siteCalls(library: Library, editions: Editions, tokens: Tokens): Routes {
  // Listed once when the routes are created, and shared by all requests.
  const articles = listArticles(library)
  // The bare address is redirected to the one with a slash, where the home page is. For the other
  // pages the site's address is cut from the path: /site-qa3/latest/ splits into an empty text and
  // site-qa3, which are joined again to /site-qa3. This keeps the real environment name, which the
  // route pattern does not know.
  const answers = ['/site', '/site-{environment}'].flatMap(place => [
    [`GET ${place}`, ({path: address}) => ({status: 302, headers: {Location: `${address}/`}})] as [string, Handler],
    ...Object.entries(pages(editions, tokens)).map(([address, answer]): [string, Handler] => [
      `GET ${place}${address}`,
      call => answer({address: call.path.split('/', 2).join('/'), articles}, call),
    ]),
  ])
  return Object.fromEntries(answers)
}
