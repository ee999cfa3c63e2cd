/*
 * Checks that search results and edition manifests agree. It searches a running sandbox over HTTP,
 * builds the editions a second time in the test itself, and looks up every result in the manifests
 * made from them. This works only because the same content always yields the same ids.
 */
import {afterAll, beforeAll, expect, test} from 'vitest'

import {readLibrary} from '#sandbox/content/library'
import {createEditions} from '#sandbox/publisher/editions'
import {manifest} from '#sandbox/publisher/files/manifest'
import {createShelf, mainDownloadToken, specialsDownloadToken} from '#sandbox/publisher/shelf'
import {startSandbox, type Sandbox} from '#sandbox/server'

let sandbox: Sandbox
beforeAll(async () => void (sandbox = await startSandbox()))
afterAll(() => sandbox.close())

/**
 * The session is not opened first: its id is put together here from the user id 1, a dash and the
 * current time.
 */
const headers = {
  'x-api-key': `zkm-zkq${'x'.repeat(18)}`,
  'app-config-version': '1',
  'client-identifier': 'ZKM-ZKQ',
  'orb-user-id': '1',
  'orb-session-id': `1-${Date.now()}`,
}
const groups = `contentGroup=${mainDownloadToken}&contentGroup=${specialsDownloadToken}`

test('every search result refers to an article that exists', async () => {
  // The page size of 1000 is meant to fit all hits on one page. The length check below fails if
  // the results ever outgrow it.
  const address = `${sandbox.url}zkm-zkq/api/search?q=the&${groups}&preferredFormat=Replica&page=1&pageSize=1000`
  const {Articles, TotalResults} = await (await fetch(address, {headers})).json()
  expect(Articles).toHaveLength(TotalResults)
  // Guards against a search that finds little or nothing, since an empty list would pass the final
  // check.
  expect(TotalResults).toBeGreaterThan(100)
  const editions = createEditions(createShelf().packages, readLibrary())
  const ids = [...new Set<number>(Articles.map((article: {PublicationId: number}) => article.PublicationId))]
  // Each manifest is made once per edition, however many results point to it.
  const pages = new Map(ids.map(id => [id, manifest(editions.find(id)!, '').pages]))
  // A result counts as missing if its page is not in the manifest, or if the page exists but does
  // not contain the article.
  const isMissing = ({PublicationId, PublicationPageId, ContentId}: Record<string, number>) => {
    const page = pages.get(PublicationId!)!.find(({publicationPageId}) => publicationPageId === PublicationPageId)
    return !page?.content.some(({contentId}) => contentId === ContentId)
  }
  expect(Articles.filter(isMissing)).toEqual([])
})
