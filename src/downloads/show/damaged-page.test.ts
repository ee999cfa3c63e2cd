import {expect, test} from 'vitest'

import {DATA_DIR} from '#/core/constants'
import {createDirIfNotExists} from '#/core/file-system/directories'
import {pathExists} from '#/core/file-system/files'
import {files} from '#/platform/files'

import {deleteDamagedPage} from './damaged-page'

test.each([
  ['a complete PDF', '%PDF-1.7\n...\n%%EOF\n', true],
  ['a compressed PDF', '\x1f\x8b\x08', true],
  ['a login page', '<html></html>', false],
  ['nothing', '', false],
])('after a display error, keeps a page file that contains %s: %s', async (_name, text, stays) => {
  await createDirIfNotExists(DATA_DIR)
  const path = `${DATA_DIR}/page-1.pdf`
  await files.writeBytes(`file://${path}`, new Uint8Array(Buffer.from(text, 'latin1')))
  await deleteDamagedPage(path)
  expect(await pathExists(path)).toBe(stays)
})
