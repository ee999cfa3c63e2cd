import {expect, test} from 'vitest'

import {storeCredentials} from '#/backend/downloads/download-session'
import {DownloadablePageAsset} from '#/downloads/files/downloadable-page-asset'
import {transferToDevice} from '#/downloads/transfer/transfers'

test('rejects a page if the credentials contain no URL pattern for it', async () => {
  storeCredentials({cookies: [], pdfPattern: null} as never)
  const id = {downloadToken: 'A', contentPackageId: '1', publicationId: '2'}
  const file = new DownloadablePageAsset(id, '/page.pdf', '2-page-3.pdf', 1, {id: '3', type: 'application/pdf'})
  expect(file.downloadUrl).toBe('')
  await expect(transferToDevice(file, true)).rejects.toThrow('no URL')
})
