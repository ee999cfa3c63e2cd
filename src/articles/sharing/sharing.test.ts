import {beforeEach, expect, test, vi} from 'vitest'

import {pathExists, writeFile} from '#/core/file-system/files'
import {DOCUMENTS_DIR} from '#/core/file-system/paths'
import {shareSheet} from '#/platform/share.node'

import {createSharingUrl} from './share-link'
import {createSharingPdfUrl, openNativePdfSharingDialog} from './share-pages'
import {createSharingMessage} from './sharing-message'

const manifest = {publicationDateTimezoneAgnostic: new Date(2026, 11, 25)}

test('leaves out the punctuation around empty values in a shared message', () => {
  const page = createSharingMessage({type: 'pdf', manifest})
  expect(page.message).toMatch(/^I recommend this page from .+: Friday, 25 December 2026$/)
  const article = createSharingMessage({type: 'article', manifest, articleCategory: 'Sport'})
  expect(article.subject).toMatch(/: Friday, 25 December 2026, Sport$/)
})

test('replaces the placeholders in the template of a shared URL', () => {
  const values = {cpId: '5', pubId: '7', contentId: 3, title: 'Boats & {1} 😀\ud83d'}
  const address = createSharingUrl('https://a.example/{1}/{3}/{9}?t={5}&i={4}', values)
  expect(address).toBe('https://a.example/7/3/{9}?t=Boats%20&%20%7B1%7D%20%F0%9F%98%80&i=')
})

test('builds the file name of a shared page from the date, newspaper, section and page number', () => {
  expect(createSharingPdfUrl(3, 'Sport / Local')).toMatch(/^\d{8}_[A-Z](\.[A-Z])*_Sport Local 3$/)
  expect(createSharingPdfUrl()).toMatch(/^\d{8}_[A-Z](\.[A-Z])* 1$/)
})

beforeEach(() => void (shareSheet.opened = []))

test('shares a copy of a PDF file and deletes the copy afterwards', async () => {
  await writeFile(`${DOCUMENTS_DIR}/page.pdf`, 'page')
  vi.useFakeTimers({toFake: ['setTimeout']})
  const sharing = openNativePdfSharingDialog([{url: `${DOCUMENTS_DIR}/page.pdf`, fileName: 'Front page 1'}], 'Look', 'Read this')
  await vi.waitFor(() => expect(shareSheet.opened).toHaveLength(1))
  const [{urls, subject} = {}] = shareSheet.opened
  const [shared = ''] = urls ?? []
  const copy = decodeURI(shared)
  expect([subject, copy.endsWith('/Front page 1.pdf'), await pathExists(copy)]).toEqual(['Look', true, true])
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await sharing).toEqual({success: true, activityType: 'sharedAction'})
  expect(await pathExists(copy)).toBe(false)
  vi.useRealTimers()
})

test('returns a failure if the shared file no longer exists', async () => {
  vi.useFakeTimers({toFake: ['setTimeout']})
  const sharing = openNativePdfSharingDialog([{url: `${DOCUMENTS_DIR}/gone.pdf`, fileName: 'Gone 1'}])
  await vi.waitFor(() => expect(vi.getTimerCount()).toBe(1))
  await vi.advanceTimersByTimeAsync(10_000)
  expect(await sharing).toEqual({success: false})
  vi.useRealTimers()
})
