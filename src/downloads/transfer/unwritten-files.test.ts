import {utimesSync} from 'node:fs'

import {expect, test} from 'vitest'

import {DOCUMENTS_DIR} from '#/core/file-system/paths'
import {Store} from '#/core/store/store'
import {hasComeUnwritten} from '#/downloads/transfer/unwritten-files'
import {files} from '#/platform/files'

const now = Date.now() / 1000

test.each([
  ['after the state was last written', -30, true],
  ['before that', -90, false],
  ['in this run', 30, false],
])('a file that came %s', async (name, age, expected) => {
  Store.lastRunWroteAt = now - 60
  const path = `${DOCUMENTS_DIR}/${name}/page.pdf`
  await files.makeFolder(`file://${DOCUMENTS_DIR}/${name}`)
  await files.writeText(`file://${path}`, 'page')
  utimesSync(path, now + age, now + age)
  expect(await hasComeUnwritten(path)).toBe(expected)
  expect(await hasComeUnwritten(`${path}.missing`)).toBe(false)
})
