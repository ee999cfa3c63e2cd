import {expect, test} from 'vitest'

import * as addresses from '#/downloads/files/file-addresses'
import {ESizes} from '#/downloads/files/image-sizes'

const patterns = {
  htmlPattern: 'p/%SIZENAME%/%PUBPAGE_ID%/page',
  jsonPattern: '%JSON_NAME%/%JSON_NAME%',
  pdfPattern: 'fixed',
  imagePattern: 'jpg/%SIZENAME%/%IMAGE_ID%',
  imagePngPattern: 'png/%SIZENAME%/%IMAGE_ID%',
  htmlContainerPattern: 'zip/%CONTENT_ID%',
  previewPattern: [] as unknown,
} as Parameters<typeof addresses.getPdfUrl>[0]

const item = (contentItemType: string) => ({id: 7, contentItemType})

test.each([
  [addresses.getHtmlPageUrl(patterns, 12, 'tablet'), 'p/tablet/12/page'],
  [addresses.getJsonUrl(patterns, '$&'), '$&/%JSON_NAME%'],
  [addresses.getPdfUrl(patterns, 12), 'fixed'],
  [addresses.getImageUrl(patterns, item('advertImage/png'), ESizes.LARGE), 'png/LARGE/7'],
  [addresses.getContentItemDownloadUrl(patterns, item('graphic/jpeg')), 'jpg/LARGE/7'],
  [addresses.getContentItemDownloadUrl(patterns, item('external/zip')), 'zip/7'],
  [addresses.getPreviewUrl(patterns, 12, ESizes.LARGE), ''],
])('creates the download URL "%s"', (address, expected) => {
  expect(address).toBe(expected)
})
