import {utimesSync} from 'node:fs'

import {expect, test} from 'vitest'

import {DOCUMENTS_DIR} from '#/core/file-system/paths'
import {Store} from '#/core/store/store'
import {wasReceivedInPreviousRun} from '#/downloads/transfer/files-of-previous-run'
import {files} from '#/platform/files'

const now = Date.now() / 1000

const PDF = '%PDF-1.4 page'

test.each([
  {what: 'a PDF received after the state was last persisted', isFound: true},
  {what: 'a page that lost its bytes in a power failure', name: 'page.html', text: '', isFound: false},
  {what: 'a PDF that lost its bytes in a power failure', text: '\0\0', isFound: false},
  {what: 'a reader engine with an unknown checksum', name: 'engine.zip', text: 'PK', isExecutable: true, isFound: false},
  {what: 'a PDF received before the state was last persisted', age: 90, isFound: false},
  {what: 'a PDF received in this run', age: -30, isFound: false},
])(
  '$what can be reused after a restart: $isFound',
  async ({what, name = 'page.pdf', text = PDF, isExecutable = false, age = 30, isFound}) => {
    Store.lastRunWroteAt = now - 60
    const path = `${DOCUMENTS_DIR}/${what}/${name}`
    await files.makeFolder(`file://${DOCUMENTS_DIR}/${what}`)
    await files.writeText(`file://${path}`, text)
    utimesSync(path, now - age, now - age)
    expect(await wasReceivedInPreviousRun({resultingPath: path, isExecutable})).toBe(isFound)
    expect(await wasReceivedInPreviousRun({resultingPath: `${path}.missing`, isExecutable})).toBe(false)
  },
)
